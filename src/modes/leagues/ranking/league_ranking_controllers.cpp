#include "modes/leagues/ranking/league_ranking_controllers.hpp"

#include "contracts/menu/profile.hpp"
#include "contracts/modes/scenes.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"

namespace zolvek::controller {

using namespace ui::leagueRanking;
using namespace AshvarKradel::Competitions;

void LeagueRankingBaseUIController::ClickOnItem(int32_t id) {
  auto& rows = static_cast<LeagueRankingBase&>(*_baseCanvas).Info().LeagueProfile;
  auto row = std::ranges::find(rows, id, &LeagueRankingView::Id);
  if (row != rows.end()) ui::OpenProfile({id, row->Name, row->LogoAsync});
}

void LeagueRankingNormalUIController::BuildUi() {
  auto& parameter = ui::Parameter<LeagueRankingNormalSceneParameter>();
  LeagueRanking ranking = _leagueService->PlayerLeagueRanking().value_or(LeagueRanking());
  _generator.FillLeagueRankingParameterFromLeagueRanking(parameter, ranking);
  parameter.LeagueRankingSettings.NameDivision = ranking.DivisionName;
  View().Build(parameter);
}

void LeagueRankingNormalUIController::SeeLeagueMaster() {
  system::sounds::PlayClick();
  ui::ShowScene(MasterRankingScene());
}

static LeagueReward RewardOfMasters(const ILeagueService& service) {
  auto masters = service.Leagues().find(League::MASTER);
  return masters == service.Leagues().end() ? LeagueReward()
                                            : masters->second.Reward.value_or(LeagueReward());
}

void LeagueRankingMasterUIController::BuildUi() {
  auto& parameter = ui::Parameter<LeagueRankingMasterSceneParameter>();
  _generator.FillLeagueRankingParameterFromLeagueRanking(
      parameter, _leagueService->MasterLeagueRanking().value_or(LeagueRanking{League::MASTER}));
  LeagueReward gift = RewardOfMasters(*_leagueService);
  parameter.LeagueRankingSettings.EndSeasonGift = gift.Value;
  View().Build(parameter, gift.Currency == AshvarKradel::currency::Currencies::SOFT ? "[cash]" : "[vorn]");
}

void LeagueRankingMasterUIController::SeeLeagueNormal() {
  system::sounds::PlayClick();
  ui::HideScene(MasterRankingScene());
}

static constexpr skin::Words kRankingTitle{"_HOME_RANKING", "Classement"};

void BuildLeagueRankingScene(engine::SceneBuilder& scene) {
  using Controller = LeagueRankingNormalUIController;
  auto [controller, view, body, frame] = ui::AddPage<Controller>(scene, LeagueRankingScene(), kRankingTitle);
  view->AddContents(body, {"_VOIR_TOP_CLASSEMENT", "Voir la ligue Maître"},
                    {controller, &Controller::ClickOnItem})
      ->_clicked.Add(controller, &Controller::SeeLeagueMaster);
}

void BuildMasterRankingScene(engine::SceneBuilder& scene) {
  using Controller = LeagueRankingMasterUIController;
  auto [controller, view, body, frame] = ui::AddPage<Controller>(scene, MasterRankingScene(), kRankingTitle);
  view->AddContents(body, {"_VOIR_POSITION", "Voir votre position"}, {controller, &Controller::ClickOnItem})
      ->_clicked.Add(controller, &Controller::SeeLeagueNormal);
}

}  // namespace zolvek::controller
