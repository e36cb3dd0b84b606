/*
 * Declares the view, the controller and the scene function for a popup with a friend's statistics.
 * Data goes in through Build, which takes the friend, the additional figures and two callbacks.
 * Control comes back out through callbacks: DeletePlayer and DefyPlayer do no more than call the
 * stored ones, so what removing or challenging means is decided outside the popup. The adapter
 * serves a scene that brings its own data.
 */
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

  void Build(const friendMenu::FriendsInfo& person, const FriendStatsAdditionalInfo& stats,
             engine::Callback<> deletePlayer, engine::Callback<> defyPlayer);
  void ChangeConnectionStatus(bool on);  // only who is online can be challenged
  void DeletePlayer() { _deletePlayer(); }
  void DefyPlayer() { _defyPlayer(); }

 private:
  engine::Callback<> _deletePlayer, _defyPlayer;
};

// For a scene that names the friend itself. The buttons only write to the log.
class PopupFriendStatAdaptater : public adaptater::AdaptaterBase {
 public:
  // set in the scene
  engine::Ref<PopupFriendStats> _popupFriendStats;
  friendMenu::FriendsInfo _friendsInfo;
  FriendStatsAdditionalInfo _friendStats;

  void Adapt() override;
};

}  // namespace zolvek::ui::popup

namespace zolvek::controller {

// The base gets this class and the popup as template arguments, so it can work with both by their
// concrete types.
class PlayerStatsUIController
    : public ui::controller::UIController<PlayerStatsUIController, ui::popup::PopupFriendStats> {
 public:
  void BuildUi() override;
  void OpenConfirmRemoveFriendPopup();
  void DefyPlayer();

 private:
  void AddLinks() override;
  void OnFriendRemoved(const AshvarKradel::Networking::gateway::GatewayResponseBase& response);

  // Held by value, so it lives exactly as long as the controller.
  Challenger _challenger;
};

void BuildPlayerStatisticsScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
