#pragma once
#include "engine/names.hpp"
#include "system/input/back_key_hold.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/infos_popup_approve.hpp"
#include "system/screens/popups/popup_base.hpp"

namespace zolvek::ui::popup {

class ButtonsPopup;
class ContentPopup;

namespace approve {

// A message or a question with one or two buttons.
class PopupApprove : public PopupBase {
 public:
  // set in the scene
  engine::Ref<ContentPopup> _content;
  engine::Ref<ButtonsPopup> _buttons;

  void BuildForPopupApprove(InfosPopupApprove infos);
  void Open() override;
  void Close() override;  // at once
  void CloseWithAnimation();
  int TimesOpened() const { return _timesOpened; }

 private:
  void OnBackKey();

  InfosPopupApprove _infos;
  system::input::BackKeyHold _backKey;
  int _timesOpened = 0;
  bool _isClosing = false;
};

class ControllerPopupApprove : public ui::controller::UIController<ControllerPopupApprove, PopupApprove> {
 public:
  engine::Ref<ui::controller::PopupApproveServerSceneParameter> _sceneParameter;  // set in the scene
  void BuildUi() override;
};

}  // namespace approve

void BuildApprovePopupScene(engine::SceneBuilder& scene);

}  // namespace zolvek::ui::popup
