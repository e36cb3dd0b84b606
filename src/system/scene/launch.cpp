/*
 * Brings the client from the launch scene to its first context. One component loads the system
 * scene, waits until the scene switcher can be found in the registry, and asks it for the first
 * context. The other sits in that system scene, builds the objects that do the switching and maps
 * them. They meet only through the registry, so mapping ISceneSwitcherSystem is what lets the
 * launch routine go on.
 */
#include "system/scene/launch.hpp"

#include "engine/object/scene.hpp"
#include "system/registry/message_hub.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/preparing/token_retriever.hpp"
#include "system/scene/scene_loader.hpp"
#include "system/scene/scene_switch_event_messenger.hpp"
#include "system/scene/scene_switcher_system.hpp"
#include "system/scene/scenes_launcher.hpp"

namespace zolvek::system {

using namespace scene;

OnStartSceneLoader::OnStartSceneLoader() : _loader(std::make_unique<load::SceneLoader>()) {}
OnStartSceneLoader::~OnStartSceneLoader() = default;

void OnStartSceneLoader::OnFirstFrame() {
  StartRoutine(Launch());
}

engine::Routine OnStartSceneLoader::Launch() {
  engine::Routine load = _loader->Load({_sceneToLoad.Path()});
  co_await load;
  engine::Routine awakes = _loader->WaitForAllAwakes();
  co_await awakes;
  // SetActive needs a handle, so the loaded scene is looked up among the open ones by its path.
  for (engine::SceneHandle open : engine::scenes::Open())
    if (engine::scenes::Path(open) == _sceneToLoad.Path()) engine::scenes::SetActive(open);
  while (!DependencyInjectorIsReady()) co_await engine::NextFrame();
  system::Get<ISceneSwitcherSystem>()->SwitchToContext(_referencer->GetFirstContext());
  // Comes last because this component, and the routine with it, belongs to the scene that is
  // unloaded.
  engine::scenes::Unload(OwnScene());
}

bool OnStartSceneLoader::DependencyInjectorIsReady() {
  return bool(system::Get<ISceneSwitcherSystem>());
}

SceneSystemBuilder::SceneSystemBuilder() = default;
SceneSystemBuilder::~SceneSystemBuilder() = default;

void SceneSystemBuilder::OnCreate() {
  // The order below follows the constructors: each takes plain pointers to objects made before it,
  // while the unique_ptr members stay the owners.
  DependencyInjectorSingleton& registry = *DependencyInjectorSingleton::Instance();
  _hub = std::make_unique<MessageHub>();
  registry.Map<MessageHub>(_hub.get());
  _launcher = std::make_unique<ScenesLauncher>();
  registry.Map<IScenesLauncher>(_launcher.get());

  _contextLoader = std::make_unique<load::SceneContextLoader>();
  _contextLoader->InitializeSystem(_coroutineStarter.get());
  _unloader = std::make_unique<load::SceneUnloader>(_coroutineStarter.get());
  // The builder's own scene is named as one to keep, as it holds the owner of all these objects.
  std::vector<std::string> scenesToKeep{engine::scenes::Path(OwnScene())};
  _contextSwitcher =
      std::make_unique<SceneContextSwitcher>(scenesToKeep, _contextLoader.get(), _unloader.get());

  _tokenGetter = std::make_unique<token::TokenScenePreparationRetriever>();
  registry.Map<token::ITokenScenePreparationRetriever>(_tokenGetter.get());
  _switcherSystem =
      std::make_unique<SceneSwitcherSystem>(_contextSwitcher.get(), _launcher.get(), _tokenGetter.get());
  registry.Map<ISceneSwitcherSystem>(_switcherSystem.get());
  _messenger = std::make_unique<messenger::SceneSwitchEventMessenger>(_switcherSystem.get(), _launcher.get());
  registry.Map<messenger::ISceneSwitchEventMessenger>(_messenger.get());
  // Raised after the last Map, so a listener can already fetch everything registered here.
  _onSceneSystemBuilded();
}

}  // namespace zolvek::system

void zolvek::utils::FramerateSetterOnAwake::OnCreate() {
  engine::Now().targetFrameRate = 60;
}

void NormalLaunchTag::OnCreate() {
  _instance = this;
  // The tag is put into the launch scene, which OnStartSceneLoader unloads, so its object has to
  // be kept separately.
  engine::KeepAlive(Owner());
}
