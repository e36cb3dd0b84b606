#pragma once
#include "engine/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "tutorial/guide/hand_helper.hpp"

namespace zolvek::ui::popup {

class TutorialHandOverlay : public BaseCanvas {
 public:
  engine::Ref<HandHelper> _hand;  // set in the scene

  HandHelper& Hand() const { return *_hand; }
  void Close() override;
};

}  // namespace zolvek::ui::popup

namespace zolvek::controller {

// It only makes the hand reachable: that shows and hides itself.
class TutorialHandOverlayUIController
    : public ui::controller::UIController<TutorialHandOverlayUIController, ui::popup::TutorialHandOverlay> {
 public:
  ui::popup::TutorialHandOverlay& HandOverlay() const { return View(); }
  void Open() override {}
  void Close() override {}
};

void BuildTutorialHandScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
