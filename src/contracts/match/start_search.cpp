#include "contracts/match/start_search.hpp"

#include "contracts/match/i_matchmaking_service.hpp"
#include "contracts/match/scenes.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/show.hpp"

namespace AshvarKradel::Game {

using namespace zolvek::ui::controller;

// Who has sent a challenge may search for another match by the time its answer comes.
void StartSearch(const std::string& gameMode, ContextPage page) {
  auto search = zolvek::system::Get<IMatchmakingService>();
  if (search->IsSearching()) return;
  search->Search(gameMode);
  OpenSearchScreen(page, gameMode);
}

void OpenSearchScreen(ContextPage page, const std::string& gameMode) {
  if (!zolvek::system::Get<IMatchmakingService>()->IsSearching()) return;
  auto& loading = zolvek::ui::Parameter<LoadingFightServerScenesData>();
  loading.Context = page;
  loading.CurrentGameMode = gameMode;
  zolvek::ui::ShowScene(zolvek::controller::LoadingFightScene());
}

}  // namespace AshvarKradel::Game
