#include "system/screens/popups/popup_approve.hpp"

#include "engine/controls/button.hpp"
#include "skin/blocks/popup.hpp"
#include "system/screens/add_screen.hpp"
#include "system/screens/popups.hpp"
#include "system/screens/popups/buttons_popup.hpp"
#include "system/screens/popups/content_popup.hpp"
#include "system/screens/popups/double_tap_guard.hpp"
#include "system/screens/show.hpp"
#include "system/text/text_parser.hpp"
#include "ui/animation/animate_popup_in_out.hpp"

namespace zolvek::ui::popup {
namespace approve {

void PopupApprove::BuildForPopupApprove(InfosPopupApprove infos) {
  _infos = std::move(infos);
  _content->Build(_infos);
  _buttons->Build(_infos);
}

void PopupApprove::Open() {
  ++_timesOpened;
  _isClosing = false;
  PopupBase::Open();
  _content->Open();
  _buttons->Open();
  _backKey.TakeOverAll({this, &PopupApprove::OnBackKey});
}

void PopupApprove::Close() {
  PopupBase::Close();
  _backKey.GiveBack();
  if (_buttons) _buttons->DoAction();
}

void PopupApprove::CloseWithAnimation() {
  if (std::exchange(_isClosing, true)) return;  // else hurried taps would hold it open
  _content->Close();
  _buttons->Close();
}

void PopupApprove::OnBackKey() {
  if (!_isClosing) _buttons->Decline();
}

void ControllerPopupApprove::BuildUi() {
  View().BuildForPopupApprove(_sceneParameter->Infos);
}

}  // namespace approve

using extension::runtime::ui::animate::AnimateDim;
using extension::runtime::ui::animate::AnimateSheet;

static ButtonPopup* ConnectButton(ButtonsPopup* buttons, const skin::PushButton& made) {
  auto* button = made->Owner()->Add<ButtonPopup>();
  button->_buttonsPopup = buttons;
  button->_textParserContent = DynamicText(made.text);
  made->_clicked.Add(button, &ButtonPopup::Clicked);
  return button;
}

void BuildApprovePopupScene(engine::SceneBuilder& scene) {
  auto [controller, view, canvas] = AddScreen<approve::ControllerPopupApprove>(scene, ApprovePopupScene());
  controller->_sceneParameter = &ui::Parameter<ui::controller::PopupApproveServerSceneParameter>();
  skin::QuestionPopup popup = skin::MakeQuestionPopup(canvas);

  view->_content = popup.text->Owner()->Add<ContentPopup>();
  view->_content->_content = DynamicText(popup.text);
  view->_content->_animateOpenClose = AnimateDim(popup.frame.dim->Owner());

  auto* buttons = popup.frame.paper->Owner()->Add<ButtonsPopup>();
  view->_buttons = buttons;
  buttons->_popupApprove = view;
  buttons->_approveButton = ConnectButton(buttons, popup.yes);
  GuardAgainstDoubleTap(popup.yes->Owner());
  buttons->_declineButton = ConnectButton(buttons, popup.no);
  buttons->_animateInOut = AnimateSheet(popup.frame.paper->Owner());
}

}  // namespace zolvek::ui::popup
