#pragma once
#include "contracts/modes/league.hpp"
#include "data/contents/retrieve_main_menu_player_data_response_data.hpp"
#include "modes/leagues/league_requests.hpp"

namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}

// From what servers send to what screens read.
namespace AshvarKradel::Competitions {

League BuildLeague(const Contents::LeagueData& data);
LeagueSeason BuildSeason(const Contents::LeagueSeasonData& data, int64_t serverTime);
LeagueMovement BuildMovement(const Data::RetrieveMainMenuPlayerDataResponseData::LeagueData& data);
LeagueRanking BuildRanking(int32_t leagueId, const LeagueRanksData& rows, std::string divisionName,
                           const Player::LocalPlayerAccountService& accountService);

}  // namespace AshvarKradel::Competitions
