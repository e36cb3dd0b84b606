#pragma once
#include "contracts/friends/parameters.hpp"
#include "engine/names.hpp"
#include "skin/blocks/gauge.hpp"
#include "social/friends/common/challenger.hpp"
#include "social/friends/common/person_line.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui {
class LeagueLogo;
}
namespace zolvek::ui::popup {

class PopupFriendStats : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<skin::Avatar> _avatar;
  engine::Ref<AsyncSprite> _picture;
  engine::Ref<skin::Gauge> _winsGauge;
  engine::Ref<LeagueLogo> _leagueMedal;
  engine::Ref<TextParser> _description, _seriesMarker;
  engine::Ref<engine::Text> _games, _victories, _defeats, _series, _league;
  engine::Ref<engine::SceneObject> _normalBlock, _noStatisticsBlock, _leagueBlock, _removeButton, _defyButton;

  void Build(const friendMenu::FriendsInfo& person, const FriendStatsAdditionalInfo& stats);
};

}  // namespace zolvek::ui::popup

namespace zolvek::controller {

class PlayerStatsUIController
    : public ui::controller::UIController<PlayerStatsUIController, ui::popup::PopupFriendStats> {
 public:
  void BuildUi() override;
  void OpenConfirmRemoveFriendPopup();
  void DefyPlayer();

 private:
  void AddLinks() override;
  void OnFriendRemoved(const AshvarKradel::Networking::gateway::GatewayResponseBase& response);

  Challenger _challenger;
};

void BuildPlayerStatisticsScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
