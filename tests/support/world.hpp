/*
 * Lets a test make up scenes and contexts in code, step the engine by hand and read back in which
 * order the screens were initialized, built, opened and closed. A test first registers scenes and
 * groups them into a context, then launches it and runs frames. The traced screens of a World all
 * write into its one trace, which the test takes out between steps.
 */
#pragma once
#include "engine/object/engine.hpp"
#include "support/log_recorder.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/i_scene_switch_event_messenger.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "system/scene/registration.hpp"
#include "system/screens/add_screen.hpp"
#include "system/screens/controllers/ui_controller.hpp"

// A screen that tells what happens to it.
class TracedScreen : public zolvek::ui::controller::UIController<TracedScreen> {
 public:
  // World::Scene sets this while the scene is built. Tell uses it unchecked, so it must be there
  // before the screen's first callback.
  std::vector<std::string>* _trace = nullptr;
  // A scene named "shop" gives lines such as "shop opens".
  void Tell(const std::string& what) { _trace->push_back(_scene->Name() + " " + what); }

  void OnInitialize() override {
    // The base goes first, so whatever it sets off is told before this screen's own line.
    UIController::OnInitialize();
    Tell("initializes");
  }
  void BuildController() override { Tell("starts"); }
  void BuildUi() override { Tell("builds"); }
  void Open() override {
    UIController::Open();
    Tell("opens");
  }
  void Close() override {
    // Asked before the base closes the canvas, as afterwards it could no longer be told whether it
    // had been open. Closing a hidden screen leaves no line.
    if (_baseCanvas->_canvasSceneObject->IsActive()) Tell("closes");
    UIController::Close();
  }
  void OnDestroy() override { Tell("ends"); }
};

// The whole framework, headless, with scenes and contexts that a test makes up.
struct World {
  using TypedScene = zolvek::system::scene::TypedScene;
  using ContextScenes = zolvek::system::scene::ContextScenes;

  LogRecorder log;
  // Declared before the engine and so destroyed after it: screens that end along with the engine
  // can still write here.
  std::vector<std::string> trace;
  engine::Engine engine;

  World() { RegisterLaunch(Registration()); }
  zolvek::system::scene::Registration& Registration() {
    return zolvek::system::scene::Registration::Current();
  }

  TypedScene& Scene(const std::string& name, engine::SceneFunction build) {
    TypedScene& scene = zolvek::system::scene::SceneAt(name);
    Registration().Scene(scene, std::move(build));
    return scene;
  }
  template <class Screen = TracedScreen>
  TypedScene& Scene(const std::string& name) {
    // The name is captured by copy because the scene is built later, when the argument is gone.
    // The World itself must stay where it is, since its trace is pointed to.
    return Scene(name, [this, name](engine::SceneBuilder& scene) {
      auto screen = zolvek::ui::AddScreen<Screen>(scene, zolvek::system::scene::SceneAt(name));
      screen.controller->_trace = &trace;
    });
  }
  ContextScenes& Context(const std::string& name, std::vector<std::vector<TypedScene*>> groups) {
    // The place in the outer list is the group's number: {{&a, &b}, {&c}} puts a and b into group
    // 0 and c into group 1.
    auto& context = engine::AssetLibrary::Current().Shared<ContextScenes>(name);
    for (size_t group = 0; group < groups.size(); ++group)
      for (TypedScene* scene : groups[group]) context.AddToGroup(int(group), *scene);
    return context;
  }

  // From the launch scene to the moment in which the first context begins to load.
  void Launch(ContextScenes& first) {
    auto* contexts = zolvek::system::scene::ContextScenesReferencer::Instance();
    contexts->_allContextScenes = {&first};
    engine::scenes::Load(contexts->LaunchScenePath());
    RunUntil([&] {
      // The injector is checked first, because Switcher asks the registry, which has nothing to
      // give until the launch scene has set it up.
      return zolvek::system::DependencyInjectorSingleton::Instance() &&
             Switcher()->GetCurrentContextScenes() == &first;
    });
  }
  void Run(int frames = 20) {
    // The usual 20 frames make 0.32 seconds of engine time.
    for (int i = 0; i < frames; ++i) engine.Step(0.016f);
  }
  template <class Condition>
  bool RunUntil(Condition condition, int frames = 200) {
    // Asked before each frame, so a condition that already holds runs none, and once more at the
    // end, so that the last frame counts too.
    for (int i = 0; i < frames && !condition(); ++i) Run(1);
    return condition();
  }
  void PressBack() {
    engine.GetInput().Press(engine::Key::Escape);
    // The key needs a frame while it is down; its release is seen only in the next frame that the
    // test runs.
    Run(1);
    engine.GetInput().Release(engine::Key::Escape);
  }
  // Takes the lines out, so the next call tells only what has happened since.
  std::vector<std::string> Trace() { return std::exchange(trace, {}); }

  engine::Ref<zolvek::system::scene::ISceneSwitcherSystem> Switcher() {
    return zolvek::system::Get<zolvek::system::scene::ISceneSwitcherSystem>();
  }
  engine::Ref<zolvek::system::scene::messenger::ISceneSwitchEventMessenger> Messenger() {
    return zolvek::system::Get<zolvek::system::scene::messenger::ISceneSwitchEventMessenger>();
  }
  void Show(TypedScene& scene) {
    // Building comes before displaying, which needs a built scene to show.
    Messenger()->SendBuildSceneSwitchEvent(scene);
    Messenger()->SendDisplaySceneSwitchEvent(scene);
  }
  // The scenes of the current context, by their paths.
  std::vector<std::string> OpenScenes() {
    std::vector<std::string> paths;
    for (engine::SceneHandle scene : engine::scenes::Open())
      if (engine::scenes::Path(scene).find('/') == std::string::npos)
        paths.push_back(engine::scenes::Path(scene));
    return paths;
  }
};
