#pragma once
#include "system/scene/preparing/scene_preparer.hpp"
#include "system/screens/controllers/base_ui_controller.hpp"

namespace zolvek::ui {

// Leads a screen's controller through the common start of its group.
class ControllerInitializer : public engine::Component {
 public:
  // set in the scene
  engine::Ref<controller::BaseUIController> _controller;
  engine::Ref<system::scene::ScenePreparer> _scenePreparer;

  void ForceScenePreparerTo(system::scene::ScenePreparer* preparer) { _scenePreparer = preparer; }

  void OnCreate() override;
  void OnFirstFrame() override;
  void OnDestroy() override;

 private:
  void OnPrepare();
  engine::Routine RoutinePrepare();
  void OnReady();
};

// Starts and opens a controller that belongs to no context, at its first frame.
class StandaloneControllerInitializer : public engine::Component {
 public:
  engine::Ref<controller::BaseUIController> _controller;  // set in the scene

  void OnFirstFrame() override;
  void OnDestroy() override;
};

}  // namespace zolvek::ui
