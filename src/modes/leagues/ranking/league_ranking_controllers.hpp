#pragma once
#include "engine/names.hpp"
#include "modes/leagues/ranking/league_ranking_generator.hpp"
#include "modes/leagues/ranking/league_ranking_views.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::controller {

// Both open once the league service has the rankings.
class LeagueRankingBaseUIController : public ui::controller::SimpleUIController {
 public:
  void ClickOnItem(int32_t id);  // opens that player's profile

 protected:
  Uses<AshvarKradel::Competitions::ILeagueService> _leagueService;
  LeagueRankingGenerator _generator;
};

class LeagueRankingNormalUIController
    : public ui::controller::UIController<LeagueRankingNormalUIController,
                                          ui::leagueRanking::LeagueRankingNormal,
                                          LeagueRankingBaseUIController> {
 public:
  void BuildUi() override;
  void SeeLeagueMaster();
};

class LeagueRankingMasterUIController
    : public ui::controller::UIController<LeagueRankingMasterUIController,
                                          ui::leagueRanking::LeagueRankingMaster,
                                          LeagueRankingBaseUIController> {
 public:
  void BuildUi() override;
  void SeeLeagueNormal();
};

void BuildLeagueRankingScene(engine::SceneBuilder& scene);
void BuildMasterRankingScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
