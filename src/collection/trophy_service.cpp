#include "collection/trophy_service.hpp"

#include "contracts/match/end_game_result.hpp"
#include "contracts/match/i_game_service.hpp"
#include "data/contents/get_data_response_data.hpp"

namespace AshvarKradel::Contents {

void TrophyService::Start() {
  if (auto game = zolvek::system::Find<Game::IGameService>())
    game->OnEndGameInformationsReceived.Add(this, &TrophyService::ExtractNewTrophiesFromEndGameResult);
}

void TrophyService::OnDataReceived(const GetDataResponseData& responseData) {
  auto& access = responseData.Access;
  if (access.contains("trophee")) _hasAccess = access.at("trophee");
  if (access.contains("tropheeCards")) _hasAccessToCards = access.at("tropheeCards");
}

void TrophyService::ExtractNewTrophiesFromEndGameResult(
    const Game::GetEndGameResultResponseData& endGameResultData) {
  _newTrophies = endGameResultData.CardsTrophies;
  if (HasNewTrophies()) _onNewTrophiesEarned(_newTrophies);
}

}  // namespace AshvarKradel::Contents
