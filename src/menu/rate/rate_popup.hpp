#pragma once
#include "engine/names.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui::controller {
struct RateServerScenesData : ServerSceneParameter {};
}  // namespace zolvek::ui::controller

namespace zolvek::ui::rate {
class Rate : public BaseCanvas {};
}  // namespace zolvek::ui::rate

namespace zolvek::controller {

// Asks whether the player likes the game. Only the log hears the answer.
class RateUIController : public ui::controller::UIController<RateUIController, ui::rate::Rate> {
 public:
  ui::controller::SceneController _noteAction;  // set in the scene

  void Rate5Stars() { Note("Rate 5 stars"); }
  void Rate4Stars() { Note("Rate 4 stars or less"); }

 private:
  void Note(const char* answer);
};

void BuildRateScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
