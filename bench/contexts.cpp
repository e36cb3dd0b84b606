// Switching contexts. The plain work: as many bare objects made and destroyed, without scenes or screens.
#include "bench/measure.hpp"
#include "engine/object/engine.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "system/scene/registration.hpp"
#include "system/screens/add_screen.hpp"
#include "system/screens/controllers/ui_controller.hpp"

using namespace zolvek::system;
using namespace zolvek::system::scene;

namespace {

constexpr int kScenes = 30, kWidgets = 50;

class Screen : public zolvek::ui::controller::UIController<Screen> {};

void BuildScreen(engine::SceneBuilder& scene, TypedScene& which) {
  auto screen = zolvek::ui::AddScreen<Screen>(scene, which);
  for (int i = 0; i < kWidgets; ++i) screen.canvas->AddChild("widget");
}

ContextScenes& AddContext(const std::string& name) {
  auto& context = engine::AssetLibrary::Current().Shared<ContextScenes>(name);
  for (int i = 0; i < kScenes; ++i) {
    TypedScene& scene = SceneAt(name + std::to_string(i));
    Registration::Current().Scene(scene,
                                  [&scene](engine::SceneBuilder& builder) { BuildScreen(builder, scene); });
    context.AddToGroup(i / 10, scene);
  }
  return context;
}

// From one context of 30 scenes to another, until all their screens have started.
void SwitchBetweenContexts(benchmark::State& state) {
  engine::PrintLog(false);
  engine::Engine engine;
  RegisterLaunch(Registration::Current());
  ContextScenes *there = &AddContext("there"), *here = &AddContext("here");
  auto& contexts = *ContextScenesReferencer::Instance();
  contexts._allContextScenes = {here};
  engine::scenes::Load(contexts.LaunchScenePath());
  for (int i = 0; i < 100; ++i) engine.Step(0.016f);

  double frames = 0, longest = 0;
  auto switchContexts = [&] {
    std::swap(here, there);
    Get<ISceneSwitcherSystem>()->SwitchToContext(*here);
    for (int settling = 3; settling > 0; ++frames) {
      longest = std::max(longest, MillisecondsFor([&] { engine.Step(0.016f); }));
      if (!Get<ISceneSwitcherSystem>()->IsLoadingANewContext()) --settling;
    }
  };
  Compare(state, switchContexts, [&] {
    engine::SceneObject* root = engine::NewSceneObject("plain");
    for (int i = 0; i < kScenes * kWidgets; ++i) root->AddChild("widget");
    engine::Destroy(root);
    engine.Step(0.016f);
  });
  state.counters["frames"] = frames / double(state.iterations());
  state.counters["longest frame in ms"] = longest;
  state.counters["screens"] = double(engine::scenes::FindAll<Screen>().size());
}
BENCHMARK(SwitchBetweenContexts)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
