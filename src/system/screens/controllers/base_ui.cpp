/*
 * Shows and hides views by way of their scene objects. A canvas with a ScreenFrame leaves opening
 * and closing to the frame; otherwise the object's active flag is switched. Popups switch their
 * object directly, and adapters pass the call on to their canvas.
 */
#include "system/screens/controllers/base_ui.hpp"

#include "system/screens/frames/screen_frame.hpp"

void AshvarKradel::BaseUI::OnInitialize() {}

namespace zolvek::ui {

void BaseCanvas::Open() {
  if (!_canvasSceneObject) return;
  auto* frame = _canvasSceneObject->Get<ScreenFrame>();
  if (frame)
    frame->Open();
  else
    _canvasSceneObject->SetActive(true);
}

void BaseCanvas::Close() {
  if (!_canvasSceneObject) return;
  auto* frame = _canvasSceneObject->Get<ScreenFrame>();
  if (frame)
    frame->Close();
  else
    _canvasSceneObject->SetActive(false);
}

void BasePopup::Open() {
  _popupSceneObject->SetActive(true);
}

void BasePopup::Close() {
  _popupSceneObject->SetActive(false);
}

void adaptater::AdaptaterBase::Open() {
  // An adapter without a canvas ignores the call.
  if (_baseCanvas) _baseCanvas->Open();
}

void adaptater::AdaptaterBase::Close() {
  if (_baseCanvas) _baseCanvas->Close();
}

}  // namespace zolvek::ui
