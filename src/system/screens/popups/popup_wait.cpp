#include "system/screens/popups/popup_wait.hpp"

#include "engine/ui/canvas_group.hpp"
#include "skin/blocks/popup.hpp"
#include "system/screens/add_screen.hpp"
#include "system/screens/popups.hpp"
#include "system/screens/show.hpp"
#include "system/text/text_parser.hpp"
#include "ui/animation/animate_popup_in_out.hpp"

namespace zolvek {

void ui::controller::PopupWaitServerScenesData::SetupPopup(ServerKey key, bool displayLoading,
                                                           bool displayBackGround,
                                                           engine::Callback<> action) {
  MessageKey = std::move(key);
  HasToDisplayLoadingGif = displayLoading;
  HasToDisplayBackGround = displayBackGround;
  CloseEvent = std::move(action);
}

namespace ui::popup {

void PopupWait::Build(const ServerKey& textKey, bool displayLoading, bool displayBackGround,
                      engine::Callback<> close) {
  _backGround->SetEnabled(displayBackGround);
  _text->ChangeDynamicKeyAndLoad(textKey);
  _close = std::move(close);
  _displayLoading = displayLoading;
  _loadingSceneObject->SetActive(displayLoading);
}

void PopupWait::Open() {
  bool wasSeen = _canvasSceneObject->IsActive();
  BaseCanvas::Open();
  _loadingSceneObject->SetActive(_displayLoading);
  if (!wasSeen) _animateOpen->AnimateIn(false);
  _backKey.TakeOverAll({this, &PopupWait::IgnoreBackKey});
}

void PopupWait::Close() {
  _backKey.GiveBack();
  _loadingSceneObject->SetActive(false);
  engine::Guard("the wait popup's end", [this] { _close(); });
  BaseCanvas::Close();
}

void BuildWaitPopupScene(engine::SceneBuilder& scene) {
  auto [controller, view, canvas] =
      AddScreen<zolvek::controller::PopupWaitUIController>(scene, WaitPopupScene());
  controller->_popupWaitServer = &ui::Parameter<ui::controller::PopupWaitServerScenesData>();
  engine::SceneObject* all = engine::Group(canvas);
  all->Add<engine::CanvasGroup>();
  skin::WaitingPopup popup = skin::MakeWaitingPopup(all);
  view->_text = DynamicText(popup.text);
  view->_loadingSceneObject = popup.spinner->Owner();
  view->_backGround = popup.dim;
  view->_animateOpen = extension::runtime::ui::animate::AnimateDim(all);
}

}  // namespace ui::popup

void controller::PopupWaitUIController::BuildUi() {
  View().Build(_popupWaitServer->MessageKey, _popupWaitServer->HasToDisplayLoadingGif,
               _popupWaitServer->HasToDisplayBackGround, _popupWaitServer->CloseEvent);
}

}  // namespace zolvek
