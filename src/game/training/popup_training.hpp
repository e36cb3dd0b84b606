#pragma once
#include "engine/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui {
class PopupTraining : public BaseCanvas {};
}  // namespace zolvek::ui

namespace zolvek::controller {

// Three ways to practise against the computer.
class PopupTrainingUIController
    : public ui::controller::UIController<PopupTrainingUIController, ui::PopupTraining> {
 public:
  void PlayFreeGame();
  void PlayMirrorMatch();
  void PlayReplayTheMatch();
};

void BuildTrainingPopupScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
