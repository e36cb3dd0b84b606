/*
 * Builds the scene for the pointing hand, and hides the hand itself on closing, because hiding the
 * canvas would not reach it.
 */
#include "tutorial/guide/tutorial_hand_overlay.hpp"

#include "contracts/tutorial/scenes.hpp"
#include "system/screens/add_screen.hpp"

void zolvek::ui::popup::TutorialHandOverlay::Close() {
  _hand->Hide();
  BaseCanvas::Close();
}

void zolvek::controller::BuildTutorialHandScene(engine::SceneBuilder& scene) {
  auto [controller, view, canvas] =
      ui::AddScreen<TutorialHandOverlayUIController>(scene, TutorialHandScene());
  view->_hand = MakeHand(view);  // beside the canvas, which every screen begins with hidden
}
