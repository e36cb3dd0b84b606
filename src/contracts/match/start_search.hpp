#pragma once
#include <string>

#include "contracts/match/loading_fight_server_scenes_data.hpp"

namespace AshvarKradel::Game {

using ContextPage = zolvek::ui::controller::LoadingFightServerScenesData::ContextPage;

// Searches now, behind the loading screen. A search that finds nothing leads back to that page.
void StartSearch(const std::string& gameMode, ContextPage page);

// For a search that was asked for in another way. "Play again" will search in the mode that is named here.
// When the search was refused, nothing opens, and all stays as it was.
void OpenSearchScreen(ContextPage page, const std::string& gameMode);

}  // namespace AshvarKradel::Game
