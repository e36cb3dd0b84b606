#pragma once
#include "engine/names.hpp"
#include "menu/profile/profile_menu.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/show.hpp"
#include "ui/shared/friend_invitation_popup.hpp"

namespace zolvek::controller {

// Shows the player whom its parameter names. The last stranger's profile is kept for the next time.
class ProfileUIController
    : public ui::controller::UIController<ProfileUIController, ui::profileMenu::ProfileMenu> {
 public:
  // set in the scene
  engine::Ref<ui::controller::ProfileMenuServerScenesData> _serverParameters;
  engine::Ref<engine::SceneObject> _loadingCanvas;
  ui::controller::SceneController _clicOnProfile;

  void BuildUi() override;
  void Close() override;

  void ClicOnInviteFriend();
  void ClicOnClan();
  void ClicOnIconProfile() { ui::Run(_clicOnProfile); }
  void OpenBigCardWithBuyButtonForDeck(const std::string& cardId) { Zoom(cardId, true); }
  void OpenRecordBigCard(const std::string& cardId) { Zoom(cardId, false); }
  bool IsShownPlayerTheLocalPlayer() const;

 private:
  void AddLinks() override;
  engine::Routine LoadProfile(int32_t playerId);
  void StopLoading();
  void Zoom(const std::string& cardId, bool isOfDeck);

  int32_t _previousProfileIdentifier = -1;  // whose figures the parameter holds
  engine::RoutineHandle _loading;
  FriendInvitationPopup _friendInvitationPopup;
};

void BuildProfileScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
