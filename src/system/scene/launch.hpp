#pragma once
#include <memory>

#include "engine/routine/event.hpp"
#include "system/names.hpp"
#include "system/scene/context_scenes.hpp"
#include "system/scene/coroutine_starter.hpp"

namespace zolvek::system {

namespace scene {
class ScenesLauncher;
class SceneContextSwitcher;
class SceneSwitcherSystem;
namespace load {
class SceneLoader;
}  // namespace load
namespace messenger {
class SceneSwitchEventMessenger;
}
namespace token {
class TokenScenePreparationRetriever;
}
}  // namespace scene

// The client's first step: loads the system scene, switches to the first context and goes.
class OnStartSceneLoader : public engine::Component {
 public:
  // set in the scene
  scene::SceneReference _sceneToLoad;
  engine::Ref<scene::ContextScenesReferencer> _referencer;

  OnStartSceneLoader();
  ~OnStartSceneLoader() override;
  void OnFirstFrame() override;

 private:
  engine::Routine Launch();
  static bool DependencyInjectorIsReady();
  std::unique_ptr<scene::load::SceneLoader> _loader;
};

// Builds and registers what leads through the contexts. The registry must be there before it.
class SceneSystemBuilder : public engine::Component {
 public:
  // set in the scene
  engine::Ref<scene::SceneCoroutineStarter> _coroutineStarter;
  engine::Event<> _onSceneSystemBuilded;

  SceneSystemBuilder();
  ~SceneSystemBuilder() override;
  void OnCreate() override;

 private:
  std::unique_ptr<MessageHub> _hub;
  std::unique_ptr<scene::ScenesLauncher> _launcher;
  std::unique_ptr<scene::load::SceneContextLoader> _contextLoader;
  std::unique_ptr<scene::load::SceneUnloader> _unloader;
  std::unique_ptr<scene::SceneContextSwitcher> _contextSwitcher;
  std::unique_ptr<scene::token::TokenScenePreparationRetriever> _tokenGetter;
  std::unique_ptr<scene::SceneSwitcherSystem> _switcherSystem;
  std::unique_ptr<scene::messenger::SceneSwitchEventMessenger> _messenger;
};

}  // namespace zolvek::system

namespace zolvek::utils {

// Sixty frames a second from here on.
class FramerateSetterOnAwake : public engine::Component {
 public:
  void OnCreate() override;
};

}  // namespace zolvek::utils

// There is one when the whole client runs, not one scene on its own.
class NormalLaunchTag : public engine::Component {
 public:
  static NormalLaunchTag* Instance() { return _instance.get(); }
  void OnCreate() override;

 private:
  static inline engine::Ref<NormalLaunchTag> _instance;
};
