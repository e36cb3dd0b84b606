#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "support/log_recorder.hpp"

using namespace engine;

namespace {

std::vector<std::string> heard;
void Say(std::string what) {
  heard.push_back(std::move(what));
}
using Words = std::vector<std::string>;

struct Door : Yieldable {
  bool open = false, broken = false;
  int asked = 0;
  bool KeepWaiting() override {
    if (broken) throw std::runtime_error("no handle");
    ++asked;
    return !open;
  }
};

struct Host : Component {
  std::shared_ptr<Door> door = std::make_shared<Door>();
  RoutineHandle running;

  Routine Frames() {
    Finally end([] { Say("end"); });
    Say("0");
    co_await NextFrame();
    Say("1");
    co_await NextFrame();
    Say("2");
  }
  Routine Child(std::string name) {
    Finally end([name] { Say(name + " ends"); });
    Say(name);
    co_await NextFrame();
    Say(name + " again");
  }
  Routine Parent() {
    Finally end([] { Say("parent ends"); });
    Routine child = Child("child");
    co_await child;
    Say("parent");
    co_await door;
    Say("parent through");
  }
  Routine Failing() {
    co_await NextFrame();
    throw std::runtime_error("lost");
  }
  Routine Waiter(RoutineHandle other) {
    co_await other;
    Say(other.Failed() ? "other failed" : "other done");
  }
  Routine StopsItself() {
    Finally end([] { Say("stopped"); });
    co_await NextFrame();
    Routine child = Stopper();
    co_await child;
    Say("never");
  }
  Routine Stopper() {
    running.Stop();
    Say("child goes on");
    co_await NextFrame();
    Say("never");
  }
  Routine Timed() {
    co_await Seconds(1);
    Say("game second");
    co_await RealSeconds(1);
    Say("real second");
    co_await EndOfFrame();
    Say("drawn");
  }
};

struct Routines : testing::Test {
  Engine engine;
  Host* host = NewSceneObject("host")->Add<Host>();
  void SetUp() override { heard.clear(); }
  Words Heard() { return std::exchange(heard, {}); }
};

TEST_F(Routines, TheFirstStepRunsInTheCallAndEachNextInAFrame) {
  RoutineHandle handle = host->StartRoutine(host->Frames());
  EXPECT_EQ(Heard(), (Words{"0"}));
  engine.Step(0.01f);
  EXPECT_EQ(Heard(), (Words{"1"}));
  host->Owner()->SetActive(false);  // it goes on while its object is inactive
  engine.Step(0.01f);
  EXPECT_EQ(Heard(), (Words{"2", "end"}));
  EXPECT_FALSE(handle.Running());
  handle.Stop();
}

TEST_F(Routines, AParentGoesOnInTheStepInWhichItsChildEnds) {
  host->StartRoutine(host->Parent());
  engine.Step(0.01f);
  EXPECT_EQ(Heard(), (Words{"child", "child again", "child ends", "parent"}));
  EXPECT_EQ(host->door->asked, 1) << "an operation is asked at once";
  engine.Step(0.01f);
  engine.Step(0.01f);
  EXPECT_EQ(host->door->asked, 3) << "then once a frame";
  host->door->open = true;
  engine.Step(0.01f);
  EXPECT_EQ(Heard(), (Words{"parent through", "parent ends"}));
}

TEST_F(Routines, AFailedRoutineResumesItsWaiter) {
  LogRecorder log;
  RoutineHandle failing = host->StartRoutine(host->Failing());
  host->StartRoutine(host->Waiter(failing));
  engine.Step(0.01f);
  EXPECT_EQ(Heard(), (Words{"other failed"}));
  EXPECT_TRUE(log.Has("routine: lost"));
}

TEST_F(Routines, AnOperationThatBreaksEndsOnlyTheRoutineThatWaitsForIt) {
  LogRecorder log;
  host->StartRoutine(host->Waiter(host->StartRoutine(host->Parent())));
  engine.Step(0.01f);
  Heard();
  host->door->broken = true;
  engine._draw = [] { Say("draw"); };
  engine.Step(0.01f);
  EXPECT_EQ(Heard(), (Words{"parent ends", "other failed", "draw"}));
  EXPECT_TRUE(log.Has("no handle"));
}

TEST_F(Routines, StoppingFromInsideTheOwnChildRunsTheCleanUp) {
  host->running = host->StartRoutine(host->StopsItself());
  for (int i = 0; i < 4; ++i) engine.Step(0.01f);
  EXPECT_EQ(Heard(), (Words{"stopped", "child goes on"}));
  EXPECT_EQ(engine.Routines().Count(), 0u);
}

TEST_F(Routines, RoutinesEndWithTheirHostAndWithTheObjectWhoseMemberTheyAre) {
  auto* other = NewSceneObject("other")->Add<Host>();
  host->StartRoutine(other->Frames());         // its object ends
  other->StartRoutine(host->Child("hosted"));  // its host ends
  RoutineHandle survivor = host->StartRoutine(host->Child("survivor"));
  Heard();
  Destroy(other->Owner());
  engine.Step(0);
  EXPECT_EQ(Heard(), (Words{"1", "hosted again", "hosted ends", "survivor again", "survivor ends", "end"}));
  EXPECT_FALSE(survivor.Running());
}

TEST_F(Routines, GameSecondsFollowTheTimeScaleAndRealOnesDoNot) {
  host->StartRoutine(host->Timed());
  Now().timeScale = 0.5f;
  engine._draw = [] { Say("draw"); };
  engine.Step(1);
  EXPECT_EQ(Heard(), (Words{"draw"}));
  engine.Step(1);
  EXPECT_EQ(Heard(), (Words{"game second", "draw"}));
  engine.Step(1);
  EXPECT_EQ(Heard(), (Words{"real second", "draw", "drawn"}));
}

struct Relay : Component {
  int rounds = 0;
  Routine Round() {
    co_await Seconds(0);
    if (++rounds < 100) StartRoutine(Round());
  }
};

TEST_F(Routines, AWaitOfNoTimeLastsAFrame) {
  auto* relay = NewSceneObject("relay")->Add<Relay>();
  relay->StartRoutine(relay->Round());
  engine.Step(0);
  engine.Step(0);
  EXPECT_EQ(relay->rounds, 2);
}

TEST_F(Routines, ARoutineCanBeAdvancedByHand) {
  Routine byHand = host->Parent();
  EXPECT_EQ(Heard(), Words()) << "nothing runs before the first step";
  EXPECT_TRUE(byHand.Advance());
  EXPECT_TRUE(byHand.Advance());
  EXPECT_FALSE(byHand.Advance()) << "it does not wait for the door";
  EXPECT_EQ(Heard(),
            (Words{"child", "child again", "child ends", "parent", "parent through", "parent ends"}));
}

// ---- events

struct Listener : Component {
  std::string name;
  Event<int>* event = nullptr;
  void Hear(int n) { Say(name + std::to_string(n)); }
  void HearOnce(int n) {
    event->Remove(this, &Listener::HearOnce);
    Say(name + " once " + std::to_string(n));
  }
  void Break(int) { throw std::runtime_error("deaf"); }
};

TEST_F(Routines, EventsCallInOrderOverTheListAsItWas) {
  LogRecorder log;
  Event<int> event;
  auto* a = NewSceneObject("a")->Add<Listener>();
  auto* b = NewSceneObject("b")->Add<Listener>();
  a->name = "a";
  b->name = "b";
  a->event = &event;
  event.Add(a, &Listener::HearOnce);
  event.Add(a, &Listener::Break);
  event.Add(b, &Listener::Hear);
  event.Add(b, &Listener::Hear);
  event.Add(a, [](int n) { Say("function" + std::to_string(n)); });
  event(1);
  EXPECT_EQ(Heard(), (Words{"a once 1", "b1", "b1", "function1"}));
  EXPECT_TRUE(log.Has("event: deaf"));
  event.Remove(b, &Listener::Hear);
  event.Remove(b, &Listener::HearOnce);
  event(2);
  EXPECT_EQ(Heard(), (Words{"b2", "function2"}));
  Destroy(a->Owner());
  engine.Step(0.01f);
  event(3);
  EXPECT_EQ(Heard(), (Words{"b3"})) << "callbacks go with their object";
}

}  // namespace
