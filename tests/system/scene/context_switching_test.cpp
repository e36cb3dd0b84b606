/*
 * Moves a world of small scenes from one context to another and compares the trace they leave. A
 * context is a list of groups: the scenes of a group initialize and then start together, and a
 * later group initializes after the earlier one has started. Requests to show or hide a scene that
 * has not started are kept until it has. Trace returns the events so far and empties the list, so
 * a check covers what happened since the last one; Run lets the frames pass in which this happens.
 */
#include "support/world.hpp"
#include "system/scene/coroutine_starter.hpp"
#include "system/scene/preparing/scene_preparer.hpp"
#include "system/scene/resources_cleaner.hpp"
#include "system/scene/scene_loader.hpp"

using namespace zolvek::system::scene;

namespace {

using Words = std::vector<std::string>;

struct Contexts : testing::Test {
  World world;
};

TEST_F(Contexts, AGroupStartsTogetherWhileTheNextOneLoads) {
  TypedScene &a = world.Scene("a"), &b = world.Scene("b"), &c = world.Scene("c");
  ContextScenes& menu = world.Context("menu", {{&a, &b}, {&c}});
  world.Launch(menu);
  EXPECT_EQ(engine::scenes::Path(engine::scenes::Active()), "system/system");
  EXPECT_TRUE(world.Switcher()->IsLoadingANewContext());
  world.Run();
  EXPECT_FALSE(world.Switcher()->IsLoadingANewContext());
  // Both scenes initialize before either starts, and within a group the scene listed last goes
  // first.
  EXPECT_EQ(world.Trace(),
            (Words{"b initializes", "a initializes", "b starts", "a starts", "c initializes", "c starts"}));
  EXPECT_EQ(world.OpenScenes(), (Words{"a", "b", "c"}));
  EXPECT_FALSE(engine::scenes::IsLoaded("system/launch"));
  EXPECT_EQ(world.log.Count("E "), 0);

  world.Switcher()->SwitchToContext(menu);
  EXPECT_TRUE(world.log.Has("E Trying to load the same context than the current one"));
}

TEST_F(Contexts, TheLastSwitchAskedForDuringALoadIsTaken) {
  TypedScene &a = world.Scene("a"), &late = world.Scene("late"), &b = world.Scene("b"), &c = world.Scene("c");
  ContextScenes &first = world.Context("first", {{&a}, {&late}}), &second = world.Context("second", {{&b}}),
                &third = world.Context("third", {{&c}});
  world.Launch(first);  // its first group is loading
  // Asked for while the first group loads, second is replaced by third before its turn, so b never
  // loads.
  world.Switcher()->SwitchToContext(second);
  world.Switcher()->SwitchToContext(third);
  world.Run();
  EXPECT_EQ(world.OpenScenes(), Words{"c"});
  EXPECT_EQ(world.Switcher()->GetCurrentContextScenes(), &third);
  EXPECT_FALSE(world.Switcher()->IsLoadingANewContext());

  world.Switcher()->SwitchToContext(first);
  world.Run();
  EXPECT_EQ(world.OpenScenes(), (Words{"a", "late"}));
  Words trace = world.Trace();
  // The trace reaches back to the launch, so this also shows that the abandoned load of first did
  // not start its later group.
  EXPECT_EQ(std::count(trace.begin(), trace.end(), "late starts"), 1);
}

TEST_F(Contexts, ASwitchAskedForWhenAContextHasLoadedFollowsIt) {
  struct Leaver : engine::Object {
    World* world;
    ContextScenes *from, *to;
    void Loaded(ContextScenes& context) {
      // The switch is asked for inside the event itself. Without the comparison the handler would
      // ask again when second has loaded.
      if (&context == from) world->Switcher()->SwitchToContext(*to);
    }
  } leaver;
  TypedScene &a = world.Scene("a"), &b = world.Scene("b");
  ContextScenes &first = world.Context("first", {{&a}}), &second = world.Context("second", {{&b}});
  leaver.world = &world, leaver.from = &first, leaver.to = &second;
  world.Launch(first);
  world.Switcher()->OnNewContextLoaded().Add(&leaver, &Leaver::Loaded);
  world.Run();
  EXPECT_EQ(world.OpenScenes(), Words{"b"});
  EXPECT_FALSE(world.Switcher()->IsLoadingANewContext());
}

// Prepares until it is told to stop.
struct SlowPreparation : engine::Component {
  // Belongs to the test, which turns it at the moment it chooses.
  bool* _finish;
  engine::Ref<ScenePreparer> _preparer;
  // Preparation waits for the preparer's signal; _preparer has to be set before this runs.
  void OnCreate() override { _preparer->OnPreparationCanBegin.Add(this, &SlowPreparation::Begin); }
  void Begin() { StartRoutine(Prepare()); }
  engine::Routine Prepare() {
    while (!*_finish) co_await engine::NextFrame();
    _preparer->MarkSceneAsReady();
  }
};

TypedScene& SlowScene(World& world, bool& finish) {
  return world.Scene("slow", [&finish](engine::SceneBuilder& scene) {
    engine::SceneObject* object = scene.Add("slow");
    auto* preparer = object->Add<ScenePreparer>();
    auto* preparation = object->Add<SlowPreparation>();
    preparation->_finish = &finish, preparation->_preparer = preparer;
  });
}

TEST_F(Contexts, APreparationThatIsLeftHoldsNothingBack) {
  bool finish = false;
  TypedScene& slow = SlowScene(world, finish);
  TypedScene &a = world.Scene("a"), &queued = world.Scene("queued"), &b = world.Scene("b");
  ContextScenes &first = world.Context("first", {{&slow, &a}, {&queued}}),
                &second = world.Context("second", {{&b}});
  world.Launch(first);
  world.Run();
  // a cannot start while slow, in its group, is preparing; queued has loaded but stays
  // uninitialized behind them.
  EXPECT_EQ(world.Trace(), Words{"a initializes"});
  world.Switcher()->SwitchToContext(second);
  finish = true;  // too late
  world.Run();
  EXPECT_EQ(world.Trace(), (Words{"a ends", "queued ends", "b initializes", "b starts"}));

  // The flag is still true, so slow is soon ready and the groups run through in order.
  world.Switcher()->SwitchToContext(first);
  world.Run();
  EXPECT_EQ(world.Trace(),
            (Words{"b ends", "a initializes", "a starts", "queued initializes", "queued starts"}));
  EXPECT_EQ(world.log.Count("E "), 0);
}

TEST_F(Contexts, ASceneThatGoesWhileItPreparesIsNotWaitedFor) {
  bool finish = false;
  TypedScene& slow = SlowScene(world, finish);
  TypedScene &a = world.Scene("a"), &next = world.Scene("next");
  world.Launch(world.Context("first", {{&slow, &a}, {&next}}));
  world.Run();
  // slow is never marked as ready; its destruction alone lets a start.
  engine::Destroy(engine::scenes::Find("slow"));
  world.Run();
  EXPECT_EQ(world.Trace(), (Words{"a initializes", "a starts", "next initializes", "next starts"}));
}

TEST_F(Contexts, ASceneIsReadyWithTheFirstOfThoseWhoPrepareIt) {
  bool quick = true, slow = false;
  TypedScene& both = world.Scene("both", [&](engine::SceneBuilder& scene) {
    engine::SceneObject* object = scene.Add("both");
    auto* preparer = object->Add<ScenePreparer>();
    for (bool* finish : {&slow, &quick}) {
      auto* preparation = object->Add<SlowPreparation>();
      preparation->_finish = finish, preparation->_preparer = preparer;
    }
  });
  world.Launch(world.Context("first", {{&both, &world.Scene("a")}}));
  world.Run();
  EXPECT_EQ(world.Trace(), (Words{"a initializes", "a starts"}));
  // The second signal comes after the group has started and must neither start it again nor log an
  // error.
  slow = true;  // says so when the group has long started
  world.Run();
  EXPECT_EQ(world.Trace(), Words());
  EXPECT_EQ(world.log.Count("E "), 0);
}

TEST_F(Contexts, TwoScreensInOneSceneDoNotStartTheGroupEarly) {
  bool finish = false;
  TypedScene& two = world.Scene("two", [&](engine::SceneBuilder& scene) {
    // These two screens share one scene and get their trace by hand. Readiness goes by scene: were
    // it counted by screen, these two could make up for slow, which is still preparing.
    for (const char* name : {"a", "b"})
      zolvek::ui::AddScreen<TracedScreen>(scene, SceneAt(name)).controller->_trace = &world.trace;
  });
  world.Launch(world.Context("first", {{&two, &SlowScene(world, finish)}}));
  world.Run();
  EXPECT_EQ(world.Trace(), (Words{"b initializes", "a initializes"}));
  finish = true;
  world.Run();
  EXPECT_EQ(world.Trace(), (Words{"b starts", "a starts"}));
}

// Leaves its own context while it is being built and then asks for a, which has not started yet.
struct LeavingScreen : TracedScreen {
  void BuildController() override {
    zolvek::system::Get<ISceneSwitcherSystem>()->SwitchToContext(LoginContext());
    _sceneSwitchEventMessenger->SendDisplaySceneSwitchEvent(SceneAt("a"));
  }
};

TEST_F(Contexts, AGroupThatIsLeftWhileItStartsOpensNothingThatHasNotStarted) {
  TypedScene& a = world.Scene("a");
  world.Launch(world.Context("first", {{&a, &world.Scene<LeavingScreen>("leaving")}}));
  world.Run();
  // The trace has no line for a being built or opened: the request is dropped with the context,
  // although a still starts before it ends.
  EXPECT_EQ(world.Trace(),
            (Words{"leaving initializes", "a initializes", "a starts", "a ends", "leaving ends"}));
}

struct BrokenScreen : TracedScreen {
  void OnInitialize() override { throw std::runtime_error("a broken screen"); }
};

TEST_F(Contexts, ScenesThatFailHoldNothingBack) {
  TypedScene& throwing = world.Scene("throwing", [](engine::SceneBuilder& scene) {
    scene.Add("half");
    throw std::runtime_error("a broken scene");
  });
  // SceneAt names a scene without giving the world anything to build, so loading unknown fails.
  TypedScene &a = world.Scene("a"), &unknown = SceneAt("unknown"),
             &broken = world.Scene<BrokenScreen>("broken"), &next = world.Scene("next");
  world.Launch(world.Context("menu", {{&throwing, &a, &unknown, &broken}, {&next}}));
  world.Run();
  // Three of four scenes fail in different ways, yet a and the next group start. The broken screen
  // throws in place of its initialize line but still starts.
  EXPECT_EQ(world.Trace(),
            (Words{"a initializes", "broken starts", "a starts", "next initializes", "next starts"}));
  EXPECT_TRUE(world.log.Has("a broken scene") && world.log.Has("a broken screen"));
}

// ---- requests for scenes

TEST_F(Contexts, RequestsForScenesThatHaventStartedWaitInOrder) {
  TypedScene &home = world.Scene("home"), &page = world.Scene("page"), &popup = world.Scene("popup"),
             &wait = world.Scene("wait");
  ContextScenes& menu = world.Context("menu", {{&home}, {&page}, {&popup, &wait}});
  world.Launch(menu);
  world.Show(popup);  // loads before the page now
  world.Show(wait);
  world.Messenger()->SendHideSceneSwitchEvent(wait);
  EXPECT_TRUE(world.RunUntil([&] { return popup.IsLoaded(); }));
  EXPECT_FALSE(page.IsLoaded());
  world.Show(wait);  // loaded, but not started
  world.Run();
  Words trace = world.Trace();
  // Scenes start from last to first, so popup is the last of its group. Cutting here leaves the
  // replayed requests: popup shown, wait shown, hidden and shown again, which builds wait twice
  // but opens it once.
  trace.erase(trace.begin(), std::find(trace.begin(), trace.end(), "popup starts") + 1);
  EXPECT_EQ(trace, (Words{"popup builds", "wait builds", "wait builds", "popup opens", "wait opens",
                          "page initializes", "page starts"}));

  // page has started, so the request is carried out within the call.
  world.Show(page);
  EXPECT_EQ(world.Trace(), (Words{"page builds", "page opens"}));
}

TEST_F(Contexts, APopupAskedForBetweenTwoContextsOpensInTheNewOne) {
  TypedScene &menu = world.Scene("menu"), &fight = world.Scene("fight"), &popup = world.Scene("popup");
  ContextScenes &first = world.Context("first", {{&menu, &popup}}),
                &second = world.Context("second", {{&fight, &popup}});
  world.Launch(first);
  world.Run();
  world.Trace();
  world.Switcher()->SwitchToContext(second);
  // popup belongs to both contexts; the request is kept for the new scene, not given to the one
  // about to end.
  world.Show(popup);
  world.Show(menu);  // goes on working until its scene goes
  EXPECT_EQ(world.Trace(), (Words{"menu builds", "menu opens"}));
  world.Run();
  EXPECT_EQ(world.Trace(), (Words{"menu ends", "popup ends", "popup initializes", "fight initializes",
                                  "popup starts", "fight starts", "popup builds", "popup opens"}));
  EXPECT_EQ(world.OpenScenes(), (Words{"fight", "popup"}));
}

TEST_F(Contexts, OneThatIsThereWithoutLoadingAnswersAtOnce) {
  TypedScene& page = world.Scene("page");
  ContextScenes& loaded = world.Context("loaded", {{}});
  world.Launch(loaded);
  world.Run();
  auto* cleaner = engine::NewSceneObject("cleaner")->Add<ResourcesCleaner>();
  cleaner->_contextWhenToClean = &world.Context("editor", {{&page}});
  cleaner->InitializeCleanResources();
  // The cleaner acts on one context; loaded is another, so nothing is cleaned.
  cleaner->CleanResources(loaded);
  EXPECT_FALSE(world.log.Has("Clean unused assets"));

  // Makes page's context the current one although nothing was loaded; requests for page are then
  // answered at once instead of waiting.
  world.Switcher()->OverrideCurrentContextWithoutLoadingTo(*cleaner->_contextWhenToClean);
  world.Run(3);
  EXPECT_TRUE(world.log.Has("W End clean unused assets : 0.016"));
  struct Listener : engine::Object, messenger::ISceneSwitchEventListener {
    int shown = 0;
    void OnNewSceneDisplay(TypedScene&) override { ++shown; }
    void OnBuildSceneDisplay(TypedScene&) override {}
    void OnNewSceneHide(TypedScene&) override {}
  } listener;
  world.Messenger()->SubscribeToSwitchEvent(&listener);
  world.Show(page);
  EXPECT_EQ(listener.shown, 1);
}

// ---- loading

TEST(SceneLoader, EightLoadsStartInAFrame) {
  struct Case {
    int scenes;
    std::vector<size_t> openAfterEachFrame;
  };
  for (const Case& expected : {Case{3, {3, 3}}, Case{8, {8, 8}}, Case{19, {8, 16, 19}}}) {
    World world;
    world.Launch(world.Context("empty", {{}}));
    world.Run();
    std::vector<TypedScene*> scenes;
    for (int i = 0; i < expected.scenes; ++i) scenes.push_back(&world.Scene("scene " + std::to_string(i)));
    world.Switcher()->SwitchToContext(world.Context("full", {scenes}));
    // The first number is checked before a frame has run, directly after the switch: 19 scenes
    // give 8, then 16, then 19.
    for (size_t open : expected.openAfterEachFrame) {
      EXPECT_EQ(world.OpenScenes().size(), open) << expected.scenes;
      world.Run(1);
    }
  }
}

TEST_F(Contexts, SomeScenesMayBeUnloadedWhileOthersStillAre) {
  world.Launch(world.Context("empty", {{}}));
  world.Run();
  load::SceneUnloader unloader(zolvek::system::Get<ICoroutineStarter>().get());
  std::map<std::string, engine::SceneHandle> loaded;
  for (const char* name : {"a", "b"})
    loaded[name] = engine::scenes::Load(world.Scene(name).ScenePath())->Scene();
  world.Run();
  Words told;
  // The second unload is asked for before a frame has passed since the first. The name is copied
  // so that the callback does not depend on the loop variable.
  for (auto& [name, scene] : loaded)
    unloader.UnloadScenes({scene}, {&unloader, [&told, name] { told.push_back(name); }});
  world.Run();
  EXPECT_EQ(told, (Words{"a", "b"}));
  EXPECT_EQ(world.OpenScenes(), Words());
}

TEST_F(Contexts, AContextKnowsItsGroups) {
  // Nothing is loaded here, so the scenes need no content.
  TypedScene &a = SceneAt("a"), &b = SceneAt("b"), &c = SceneAt("c"), &d = SceneAt("d"),
             &other = SceneAt("other");
  ContextScenes& context = world.Context("menu", {{&a}, {&b, &c}, {&d}});
  EXPECT_EQ(context.ToString(), "menuScenes : \n-a\n-b\n-c\n-d\n");
  context.ResetSubContextLoading();
  // A raised group moves ahead of the waiting ones: c brings {b, c} to the front, then d brings
  // {d} before it. a is in the current group and other in none, so they change nothing.
  for (TypedScene* scene : {&a, &other, &c, &d}) context.IncreaseLoadPriorityOfTypedScene(*scene);
  EXPECT_TRUE(context.NextSubContextToLoad());
  EXPECT_EQ(context.GetScenesPathToLoad(), Words{"d"});
  context.AddLoadedScenesToCurrentLoading({{7}});
  // The token is the context's number plus the group's place in the original list: {d} is third,
  // so 2, though it loads second. Handle 8 below was not added and gets the default.
  EXPECT_EQ(context.GeneratePreparationTokenForScene({7}).Token, context.Id() + 2);
  EXPECT_EQ(context.GeneratePreparationTokenForCurrentSubContext(), context.TokenOf(d));
  EXPECT_EQ(context.GeneratePreparationTokenForScene({8}), ContextScenes::DEFAULT_TOKEN);
  EXPECT_TRUE(context.NextSubContextToLoad());
  EXPECT_EQ(context.GetScenesPathToLoad(), (Words{"b", "c"}));
  EXPECT_FALSE(context.NextSubContextToLoad());
}

}  // namespace
