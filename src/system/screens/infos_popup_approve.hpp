/*
 * Describes the confirmation popup as plain data: a text, up to two buttons and their actions. The
 * data travels to the popup as a scene parameter, filled in before the scene is shown.
 */
#pragma once
#include <optional>

#include "engine/routine/event.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "system/text/server_key.hpp"

namespace zolvek::ui::popup::approve {

// Tell in popups.cpp fills the fields by position, so their order has to stay or that call must
// change with it.
struct ButtonPopupSettings {
  bool IsActive = false;
  // May stay empty, as for a No that only closes.
  engine::Callback<> ButtonAction;
  ServerKey ContentButton;
  TextVariables ContentButtonVariables;
  bool ShouldClosePopup = false;
};

// What the confirmation popup says, and its buttons.
struct InfosPopupApprove {
  // Text and variables come first because Ask and Tell give them by position.
  ServerKey ContentServerKey;
  TextVariables ContentVariables;
  // Empty until one of the methods below or the caller sets it, so the arrow may be used only
  // after that.
  std::optional<ButtonPopupSettings> ApproveButton, DeclineButton;

  InfosPopupApprove& SetAsNoResponseFromServerError();
  InfosPopupApprove& SetAsAYesNoPopup();
  InfosPopupApprove& AddOkButton();
  InfosPopupApprove& AddYesButton();
  InfosPopupApprove& AddNoButton();
};

}  // namespace zolvek::ui::popup::approve

namespace zolvek::ui::controller {

class PopupApproveServerSceneParameter : public ServerSceneParameter {
 public:
  popup::approve::InfosPopupApprove Infos;
};

}  // namespace zolvek::ui::controller

namespace zolvek::ui::popup {

system::scene::TypedScene& ApprovePopupScene();

}  // namespace zolvek::ui::popup
