/*
 * Follows screens and contexts through their life, from initializing to disposal, by the notes
 * that traced screens and controllers write. Tests launch a context, send show, hide or build
 * messages, and compare the order of the notes with the expected one. Two tests do without the
 * World and wire an engine, the registry and mocks by hand, to cover screens and preparers that
 * start on their own. The later tests add the rules for pages with a shared header, and the choice
 * of the first screen of a context.
 */
#include "support/world.hpp"
#include "system/registry/message_hub.hpp"
#include "system/scene/scene_mocks.hpp"
#include "system/screens/controllers/context_controller.hpp"
#include "system/screens/controllers/unlockable_ui_controller.hpp"
#include "system/screens/orchestrator_typed_scene.hpp"

using namespace zolvek::system::scene;
using namespace zolvek::ui;
using namespace zolvek::ui::controller;
using zolvek::system::DependencyInjectorSingleton;

namespace {

using Words = std::vector<std::string>;

struct Screens : testing::Test {
  World world;
  TracedScreen* Registered() { return zolvek::system::Get<TracedScreen>().get(); }
};

TEST_F(Screens, AScreenIsRegisteredAndHiddenUntilItIsShown) {
  TypedScene &home = world.Scene("home"), &other = world.Scene("other");
  world.Launch(world.Context("menu", {{&home}}));
  bool unbuiltWasSeen = false;
  // Looks at every drawn frame and keeps the result, since a canvas that flashed up for a single
  // frame would be missed by a check after Run().
  world.engine._draw = [&] {
    auto* canvas = engine::scenes::Find("canvas");
    unbuiltWasSeen |= canvas && canvas->IsActiveInTree();
  };
  world.Run();
  EXPECT_FALSE(unbuiltWasSeen);
  ASSERT_TRUE(Registered());
  EXPECT_EQ(Registered()->_scene, &home);

  world.Show(home);
  // A message for another scene must leave this screen alone: no note of home comes from it.
  world.Show(other);
  world.Messenger()->SendHideSceneSwitchEvent(home);
  EXPECT_EQ(world.Trace(),
            (Words{"home initializes", "home starts", "home builds", "home opens", "home closes"}));

  world.Switcher()->SwitchToContext(world.Context("nothing", {}));
  world.Run();
  EXPECT_FALSE(Registered());
}

TEST_F(Screens, TheNewestOfTwoEqualScreensStaysRegistered) {
  TypedScene &older = world.Scene("older"), &newer = world.Scene("newer");
  world.Launch(world.Context("menu", {{&older}, {&newer}}));
  world.Run();
  // Both screens have the same type and so compete for one place in the registry. Removing the
  // older must not clear the place that the newer has taken; removing the newer must.
  engine::Destroy(engine::scenes::Find("older"));
  world.Run();
  ASSERT_TRUE(Registered());
  EXPECT_EQ(Registered()->_scene, &newer);
  engine::Destroy(engine::scenes::Find("newer"));
  world.Run();
  EXPECT_FALSE(Registered());
}

TEST(Screen, OnItsOwnOpensAtItsFirstFrame) {
  std::vector<std::string> trace;
  LogRecorder log;
  engine::Engine engine;
  engine::SceneObject* object = engine::NewSceneObject("alone");
  object->Add<DependencyInjectorSingleton>();
  object->Add<AshvarKradel::Tests::SceneSwitchEventMessengerMock>();
  // The trace and the scene are set in the function given to AddWith, so that they are there
  // before the screen writes its first note.
  auto* screen = object->AddWith<TracedScreen>([&](TracedScreen& made) {
    made._trace = &trace;
    made._scene = &SceneAt("alone");
  });
  screen->_baseCanvas = object->Add<BaseCanvas>();
  screen->_baseCanvas->_canvasSceneObject = object->AddChild("canvas");
  object->Add<StandaloneControllerInitializer>()->_controller = screen;
  engine.Step(0.016f);
  // No show message was sent, yet the screen opens within one frame. Building still waits for its
  // message, which is delivered at once, without another frame.
  EXPECT_EQ(trace, (Words{"alone closes", "alone initializes", "alone starts", "alone opens"}));
  zolvek::system::Get<messenger::ISceneSwitchEventMessenger>()->SendBuildSceneSwitchEvent(SceneAt("alone"));
  EXPECT_EQ(trace.back(), "alone builds");
}

TEST(Screen, PreparersOnTheirOwnStartTogether) {
  // Both are declared before the engine, so they are destroyed after it and stay valid as long as
  // it may refer to them.
  struct Preparer : engine::Object, IScenePreparer {
    int begun = 0, started = 0;
    void BeginPreparation() override { ++begun; }
    void SendReadyToStartEventInScene() override { ++started; }
  } first, second;
  engine::Engine engine;
  engine::SceneObject* object = engine::NewSceneObject("alone");
  object->Add<DependencyInjectorSingleton>();
  auto* launcher = object->Add<SceneLauncherMock>();
  launcher->AddSceneInPreparation(&first);
  launcher->AddSceneInPreparation(&second);
  engine.Step(0.016f);
  // Nothing begins in the first frame, so that preparers added together also begin together in the
  // second.
  EXPECT_EQ(first.begun, 0);
  engine.Step(0.016f);
  EXPECT_EQ(first.begun + second.begun, 2);
  // The launcher counts marks and not who gave them. With two preparers every second mark starts
  // both, so four marks from the first leave the second at 0, 1, 1 and 2 starts.
  for (int started : {0, 1, 1, 2}) {
    launcher->MarkSceneReadyToBegin(&first);
    EXPECT_EQ(second.started, started);
  }
}

// ---- pages

class Header : public UIController<Header, BaseCanvas, zolvek::controller::UnlockableUIController> {
 public:
  // Has no default, so it must be set before the header opens or closes.
  std::vector<std::string>* _trace;
  void OpenScene() override { _trace->push_back("header seen"); }
  void CloseScene() override { _trace->push_back("header hidden"); }
};

TEST_F(Screens, OnePageIsShownAndTheHeaderOnlyBesideSome) {
  TypedScene &shop = world.Scene("shop"), &fight = world.Scene("fight"), &clan = world.Scene("clan"),
             &header = world.Scene<Header>("header");
  world.Launch(world.Context("menu", {{&shop, &fight, &clan, &header}}));
  world.Run();
  OrchestratorTypedScene pages;
  // The flag beside a page says whether the header may be seen with it: yes for shop and clan, no
  // for fight.
  pages._mainTypedScenes = {{&shop, true}, {&fight, false}, {&clan, true}};
  pages._unlockableTypedScenes = {&header};
  pages.Initialize(world.Messenger().get(), zolvek::system::Get<zolvek::system::MessageHub>().get());
  // Trace() also empties the trace, so this drops the notes of the launch.
  world.Trace();

  // Of these only 0 is an index into the three pages; -1 and 3 must be ignored.
  for (int page : {-1, 0, 3}) pages.BuildSceneIndex(page);
  EXPECT_EQ(world.Trace(), Words{"shop builds"});

  struct Step {
    std::function<void()> act;
    Words seen;
  };
  // Pages are visited in list order, whether they open or close. Going from 0 to 1 closes shop
  // before fight opens, while going from 2 to 1 opens fight before clan closes. Displaying the
  // current page again opens it once more and leaves the others alone. The header is noted only
  // when it changes, so the last move to fight, made with the header already hidden, adds nothing
  // for it.
  for (const Step& step : {
           Step{[&] { world.Show(header); }, {"header seen"}},
           Step{[&] { pages.DisplayOneAndHideOther(0); }, {"shop opens"}},
           Step{[&] { pages.DisplayOneAndHideOther(1); }, {"shop closes", "fight opens", "header hidden"}},
           Step{[&] { pages.DisplayOneAndHideOther(1); }, {"fight opens"}},
           Step{[&] { pages.DisplayOneAndHideOther(2); }, {"fight closes", "clan opens", "header seen"}},
           Step{[&] { world.Messenger()->SendHideSceneSwitchEvent(header); }, {"header hidden"}},
           Step{[&] { pages.DisplayOneAndHideOther(1); }, {"fight opens", "clan closes"}},
           Step{[&] { world.Show(header); }, {}},  // locked
           Step{[&] { pages.DisplayOneAndHideOther(0); }, {"shop opens", "fight closes", "header seen"}},
       }) {
    step.act();
    EXPECT_EQ(world.Trace(), step.seen);
  }
}

// ---- the controller of a context

struct MenuContextController : zolvek::controller::BaseContextController<StartupContextControllerParameter> {
  std::vector<std::string>* _trace;
  bool* _mayStart;
  void Map() override {}
  // Holds the context back one frame at a time until the test allows it to start.
  engine::Routine OnPreparation() override {
    while (!*_mayStart) co_await engine::NextFrame();
  }
  void BuildContextBeforeLoadingScenes() override {
    _trace->push_back("before");
    // The error must not stop the launch: "after" and the opening of home are still expected.
    throw std::runtime_error("a service is missing");
  }
  void BuildContextAfterLoadingScenes() override { _trace->push_back("after"); }
  void Dispose() override { _trace->push_back("disposed"); }
};

TEST_F(Screens, AContextBeginsWithTheScreensForItsReason) {
  using Context = StartupContextControllerParameter::Context;
  TypedScene &home = world.Scene("home"), &result = world.Scene("result");
  StartupContextControllerParameter parameter;
  // The first two lists decide what is built and opened, home here and result in the end-of-fight
  // set below. The default set has result in its third list, where it is neither built nor opened.
  parameter._defaultScenesListers = {{&home}, {&home}, {&result}};
  parameter._endFightAction = {{&result}, {&result}, {}};
  bool mayStart = false;
  TypedScene& shell = world.Scene("shell", [&](engine::SceneBuilder& scene) {
    engine::SceneObject* object = scene.Add("shell");
    auto* preparer = object->Add<ScenePreparer>();
    auto* controller = object->Add<MenuContextController>();
    controller->_scenePreparer = preparer;
    controller->_parameter = &parameter;
    controller->_trace = &world.trace;
    controller->_mayStart = &mayStart;
  });
  ContextScenes &menu = world.Context("menu", {{&home, &result, &shell}}),
                &empty = world.Context("empty", {});
  world.Launch(menu);
  world.Run();
  // Screens initialize while the controller is still preparing, but none of them starts before
  // mayStart is set.
  EXPECT_EQ(world.Trace(), (Words{"result initializes", "home initializes"}));
  mayStart = true;
  world.Run();
  EXPECT_EQ(world.Trace(),
            (Words{"before", "after", "result starts", "home starts", "home builds", "home opens"}));

  world.Switcher()->SwitchToContext(empty);
  world.Run();
  EXPECT_EQ(world.Trace(), (Words{"home ends", "result ends", "disposed"}));
  // Set between two launches of the same context, so it takes effect when the shell is built
  // again. mayStart is still true, so this launch does not wait.
  parameter.CurrentContext = Context::END_GAME_PREVIEW;
  world.Switcher()->SwitchToContext(menu);
  world.Run();
  Words trace = world.Trace();
  // Only the end is compared, as that is where the chosen screen is built and opened.
  EXPECT_EQ(Words(trace.end() - 2, trace.end()), (Words{"result builds", "result opens"}));
}

}  // namespace
