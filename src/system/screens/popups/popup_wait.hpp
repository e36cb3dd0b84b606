#pragma once
#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "system/input/back_key_hold.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/popups/popup_wait_server_scenes_data.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBaseInOut;
}

namespace zolvek::ui::popup {

// Something is under way.
class PopupWait final : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<TextParser> _text;
  engine::Ref<engine::SceneObject> _loadingSceneObject;  // turns by itself while it is active
  engine::Ref<engine::Component> _backGround;
  engine::Ref<extension::runtime::ui::animate::AnimateBaseInOut> _animateOpen;

  void Build(const ServerKey& textKey, bool displayLoading, bool displayBackGround, engine::Callback<> close);
  void Open() override;
  void Close() override;

 private:
  void IgnoreBackKey() {}

  system::input::BackKeyHold _backKey;
  bool _displayLoading = true;
  engine::Callback<> _close;
};

}  // namespace zolvek::ui::popup

namespace zolvek::controller {

class PopupWaitUIController
    : public ui::controller::UIController<PopupWaitUIController, ui::popup::PopupWait> {
 public:
  engine::Ref<ui::controller::PopupWaitServerScenesData> _popupWaitServer;  // set in the scene
  void BuildUi() override;
  void CloseAction() {}
};

}  // namespace zolvek::controller

namespace zolvek::ui::popup {

void BuildWaitPopupScene(engine::SceneBuilder& scene);

}  // namespace zolvek::ui::popup
