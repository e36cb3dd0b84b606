#pragma once
#include "contracts/modes/i_league_service.hpp"
#include "modes/leagues/ranking/league_ranking_info.hpp"
#include "system/registry/uses.hpp"

namespace zolvek::controller {

// From a ranking of the league service to what its screen shows.
class LeagueRankingGenerator {
 public:
  using LeagueRanking = AshvarKradel::Competitions::LeagueRanking;

  template <class T>
  void FillLeagueRankingParameterFromLeagueRanking(
      ui::leagueRanking::LeagueRankingSceneParameter<T>& leagueRankingParameter,
      const LeagueRanking& ranking) const {
    leagueRankingParameter.LeagueRankingSettings = {InfoOf(ranking)};
    leagueRankingParameter.LeagueIconAsyncPath = _leagues->GetLeagueGlowingAsyncSprite(ranking.Identifier);
  }
  std::vector<ui::leagueRanking::LeagueRankingView> GenerateRankViews(const LeagueRanking& ranking) const;

 private:
  ui::leagueRanking::LeagueRankingInfo InfoOf(const LeagueRanking& ranking) const;
  int32_t SelfPositionIn(const LeagueRanking& ranking) const;

  Uses<AshvarKradel::Competitions::ILeagueService> _leagues;
};

}  // namespace zolvek::controller
