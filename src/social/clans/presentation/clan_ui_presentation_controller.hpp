#pragma once
#include <stdexcept>

#include "engine/object/scene.hpp"
#include "social/clans/forms/clan_form.hpp"
#include "social/clans/presentation/clan_presentation_ui.hpp"
#include "social/clans/presentation/popup_clan_member_controller.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui::clan {

struct PopupClanEditUI {
  engine::Ref<ScreenFrame> frame;
  engine::Ref<engine::Text> clanName;
  engine::Ref<ClanForm> form;
};

}  // namespace zolvek::ui::clan

namespace zolvek::controller {

struct CloseClanJoiningException : std::runtime_error {
  using runtime_error::runtime_error;
};

// One clan, the player's or another, with what they can do about it. The tab follows who joins or leaves.
class ClanUIPresentationController
    : public ui::controller::UIController<ClanUIPresentationController, ui::clan::ClanPresentationUI> {
 public:
  static constexpr const char* NOT_ENOUGH_POWER_ERROR = "_ERROR_SOURCE_PLAYER_INSUFISANT_POWER";

  // set in the scene
  engine::Ref<ui::clan::ClanUISceneParameter> _shown;
  bool _isTab = false;  // only there does the player do something about their own clan
  engine::Callback<> _onJoined;
  ui::controller::SceneController _goBackToSearch, _rebuildSearch, _playerClansCloser, _questController;
  engine::Ref<ui::ScreenFrame> _frame, _joinRequestMessagePopup;
  engine::Ref<engine::SceneObject> _joinButton, _editButton, _buttonsFlowClan;
  engine::Ref<engine::InputField> _inputChat;
  ui::clan::PopupClanEditUI _ClanEditPopupParent;
  engine::Ref<PopupClanMemberController> _ClanMemberController;

  void BuildUi() override;

  void ExitClanDisplay();  // from the player's clan to its chat, from another back to the list
  void OpenClanRankings();
  void OpenOwnClan();
  void OpenQuestMenu();
  void SelectMember(const ui::clan::ClanMemberProxy& member);

  void JoinClan();
  void ShowPopupSendInviteToClan();
  void AskToValidateLeaveClan();
  void OpenClanEditPopup();
  void SelectLocalization(const ui::clan::Localization& localization);  // in the edit popup
  void SendEditInfo();

 private:
  void Map() override;
  void AddLinks() override;
  ui::clan::ClanUISceneParameter& Shown() const { return *_shown; }
  bool ShowsOwnClan() const;
  void EnableClanButtons();
  void JoinOpenClan();
  void SendInviteToClan();
  void LeaveClan();
  void ReloadDisplayAfterClanUpdate();

  system::Uses<AshvarKradel::clan::IClanService> _clanService;
  std::optional<ui::clan::ClanMemberProxy> _player;  // among the members shown
};

void BuildClanPresentationScene(engine::SceneBuilder& scene);
void BuildClanOfPlayerScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
