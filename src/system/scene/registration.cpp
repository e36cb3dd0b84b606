/*
 * Collects what the features bring and builds the two scenes the client starts from. Scene
 * builders go to the engine by path, while the scenes themselves go into the groups of named
 * contexts. Services and systems are kept as functions that run later on the object that is to
 * hold them. RegisterLaunch has to run before the launch scene is built, because BuildLaunchScene
 * reads the system scene's path from the referencer.
 */
#include "system/scene/registration.hpp"

#include "system/registry/registry.hpp"
#include "system/scene/launch.hpp"

namespace zolvek::system::scene {

Registration& Registration::Current() {
  return engine::AssetLibrary::Current().Shared<Registration>();
}

void Registration::Scene(TypedScene& scene, engine::SceneFunction build) {
  engine::scenes::Register(scene.ScenePath(), std::move(build));
}

void Registration::Scenes(ContextScenes& context, int group, std::initializer_list<SceneEntry> entries) {
  for (const SceneEntry& entry : entries) {
    // Both steps are needed: this one tells the engine how to build the scene, the next makes the
    // context list it for loading.
    Scene(entry.scene, entry.build);
    context.AddToGroup(group, entry.scene);
  }
}

void Registration::AddServices(engine::SceneObject* holder) const {
  for (auto& add : _services) add(holder);
}

void Registration::AddSystems(engine::SceneObject* holder) const {
  for (auto& add : _systems) add(holder);
}

// The name is the key of a context, so each function below needs one of its own.
static ContextScenes& Context(const char* name) {
  return engine::AssetLibrary::Current().Shared<ContextScenes>(name);
}

ContextScenes& BootContext() {
  return Context("boot");
}
ContextScenes& LoginContext() {
  return Context("login");
}
ContextScenes& GameDataLoadingContext() {
  return Context("game data loading");
}
ContextScenes& MainMenuContext() {
  return Context("main menu");
}
ContextScenes& FightContext() {
  return Context("fight");
}
ContextScenes& ConnectionProblemContext() {
  return Context("connection problem");
}

static void BuildLaunchScene(engine::SceneBuilder& scene) {
  auto* loader = scene.Add("launch")->Add<OnStartSceneLoader>();
  loader->_referencer = ContextScenesReferencer::Instance();
  loader->_sceneToLoad = loader->_referencer->_systemInitializerScene;
  scene.Add("normal launch")->Add<NormalLaunchTag>();
}

static void BuildSystemScene(engine::SceneBuilder& scene) {
  engine::SceneObject* holder = scene.Add("systems");
  holder->Add<utils::FramerateSetterOnAwake>();
  // Has to stand before SceneSystemBuilder, which uses the registry as soon as it is created.
  holder->Add<DependencyInjectorSingleton>();
  auto* coroutineStarter = holder->Add<SceneCoroutineStarter>();
  holder->Add<SceneSystemBuilder>()->_coroutineStarter = coroutineStarter;
  // Added last, so the features' systems come after the registry and the scene system.
  Registration::Current().AddSystems(holder);
}

void RegisterLaunch(Registration& registration) {
  TypedScene &launch = SceneAt("system/launch"), &system = SceneAt("system/system");
  registration.Scene(launch, BuildLaunchScene);
  registration.Scene(system, BuildSystemScene);
  auto& contexts = engine::AssetLibrary::Current().Shared<ContextScenesReferencer>("contexts");
  contexts._launchScene.ForcePathTo(launch.ScenePath());
  contexts._systemInitializerScene.ForcePathTo(system.ScenePath());
  // GetFirstContext takes element 0, so the boot context has to stay in front.
  contexts._allContextScenes = {&BootContext(),     &LoginContext(), &GameDataLoadingContext(),
                                &MainMenuContext(), &FightContext(), &ConnectionProblemContext()};
}

}  // namespace zolvek::system::scene
