#pragma once
#include "engine/object/component.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "system/scene/preparing/scene_preparer.hpp"
#include "system/screens/controllers/context_parameter.hpp"

namespace zolvek::controller {

// Drives a whole context: prepares with its scene, then shows the context's first screens.
class AContextController : public engine::Component {
 public:
  engine::Ref<system::scene::ScenePreparer> _scenePreparer;  // set in the scene

  void OnCreate() override;
  void OnDestroy() override { Dispose(); }

 protected:
  virtual engine::Routine OnPreparation();  // may take as long as it needs
  virtual void Map() = 0;
  virtual void BuildContextBeforeLoadingScenes() = 0;
  virtual void BuildContextAfterLoadingScenes() = 0;
  virtual void Dispose() = 0;
  virtual ui::controller::BaseContextControllerParameter& Parameter() = 0;

  engine::Ref<system::scene::ISceneSwitcherSystem> _sceneSwitcherSystem;
  engine::Ref<system::scene::messenger::ISceneSwitchEventMessenger> _sceneSwitchEventMessenger;

 private:
  void InternalOnPreparation();
  engine::Routine RoutinePreparation();
  void OnReady();
};

// T is the context's own parameter.
template <class T>
class BaseContextController : public AContextController {
 public:
  engine::Ref<T> _parameter;  // set in the scene

 protected:
  ui::controller::BaseContextControllerParameter& Parameter() final { return *_parameter; }
};

}  // namespace zolvek::controller
