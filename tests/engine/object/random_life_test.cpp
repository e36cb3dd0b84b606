#include <gtest/gtest.h>

#include <random>

#include "engine/object/engine.hpp"
#include "support/log_recorder.hpp"

using namespace engine;

namespace {

// Does something to the tree, now and then, from inside every callback: what a player's session does in
// hours.
struct Chaos {
  std::mt19937 random;
  std::vector<Ref<SceneObject>> objects;
  std::vector<RoutineHandle> routines;
  std::vector<std::shared_ptr<SceneOperation>> operations;
  Event<> bell;
  int depth = 0;

  bool Chance(int oneIn) { return random() % unsigned(oneIn) == 0; }
  SceneObject* Any() {
    std::erase_if(objects, [](auto& object) { return !object; });
    return objects.empty() ? nullptr : objects[random() % objects.size()].get();
  }
  void Act();
};
Chaos* chaos = nullptr;

struct Agent : Component {
  bool created = false, ended = false;
  void Check(bool mayBeStopped = false) {
    EXPECT_TRUE(created && !ended);
    EXPECT_TRUE(mayBeStopped || (IsRunning() && Owner()->IsActiveInTree()));
    chaos->Act();
  }
  void OnCreate() override {
    EXPECT_FALSE(created);
    created = true;
    Check(true);
  }
  void OnEnable() override { Check(); }
  void OnFirstFrame() override { Check(); }
  void OnFixedUpdate() override { Check(); }
  void OnUpdate() override { Check(); }
  void OnLateUpdate() override { Check(); }
  void OnLayout() override { Check(); }
  void OnDisable() override { Check(true); }
  void OnDestroy() override {
    Check(true);
    ended = true;
  }
  void Ring() { chaos->Act(); }

  Routine Live(int steps) {
    Finally last([] { chaos->Act(); });
    while (steps-- > 0) {
      chaos->Act();
      if (chaos->Chance(3)) {
        Routine child = Live(steps / 2);
        co_await child;
      } else if (chaos->Chance(3) && !chaos->routines.empty()) {
        RoutineHandle other = chaos->routines.back();
        co_await other;
      } else if (chaos->Chance(2)) {
        co_await EndOfFrame();
      } else {
        co_await NextFrame();
      }
      if (chaos->Chance(20)) throw std::runtime_error("chance");
    }
  }
};

void Chaos::Act() {
  if (depth > 3 || !Chance(4)) return;
  ++depth;
  SceneObject* object = Any();
  if (!object || (objects.size() < 60 && Chance(3)))
    objects.push_back(object && !Chance(4) ? object->AddChild() : NewSceneObject("root"));
  SceneObject *one = Any(), *other = Any();
  Agent* agent = one->Get<Agent>();
  switch (random() % 16) {
    case 0:
    case 1:
    case 2:
      one->Add<Agent>();
      break;
    case 3:
      one->SetActive(!one->IsActive());
      break;
    case 4:
      one->SetParent(other, Chance(2));
      break;
    case 5:
      if (Chance(3)) Destroy(one);
      break;
    case 6:
      if (agent) Destroy(agent);
      break;
    case 7:
      if (agent) agent->SetEnabled(!agent->IsEnabled());
      break;
    case 8:
    case 9:
      if (agent) routines.push_back(agent->StartRoutine(agent->Live(int(random() % 6))));
      break;
    case 10:
      if (!routines.empty()) routines[random() % routines.size()].Stop();
      if (agent && Chance(4)) agent->StopRoutines();
      break;
    case 11:
      if (agent) bell.Add(agent, &Agent::Ring);
      break;
    case 12:
      if (agent) bell.Remove(agent, &Agent::Ring);
      bell();
      break;
    case 13:
      if (scenes::Open().size() < 6) {
        operations.push_back(scenes::Load("chaos"));
        if (agent) operations.back()->_completed.Add(agent, [this](SceneOperation&) { Act(); });
        if (Chance(4)) operations.back()->AllowActivation(false);
      }
      break;
    case 14:
      if (auto open = scenes::Open(); !open.empty()) {
        auto unload = scenes::Unload(open[random() % open.size()]);
        if (unload && agent) unload->_completed.Add(agent, [this](SceneOperation&) { Act(); });
      }
      break;
    case 15:
      for (auto& operation : operations) operation->AllowActivation(true);
      scenes::FindAll<Agent>(Chance(2));
      if (Chance(9)) KeepAlive(one);
      break;
  }
  --depth;
}

TEST(RandomLife, WhateverHappensInCallbacksTheFramesGoOn) {
  for (unsigned seed = 0; seed < 10; ++seed) {
    SCOPED_TRACE(seed);
    LogRecorder log;
    Chaos own;
    own.random.seed(seed);
    chaos = &own;
    Engine engine;
    scenes::Register("chaos", [&](SceneBuilder& scene) {
      for (int i = 0; i < 3; ++i) {
        own.objects.push_back(scene.Add("object"));
        own.objects.back()->Add<Agent>();
      }
    });
    scenes::Load("chaos");
    for (int frame = 0; frame < 300; ++frame) {
      if (frame % 50 == 0) scenes::Load("chaos");
      engine.Step(0.02f);
      for (SceneObject* root : scenes::AllRoots())
        for (Agent* agent : root->GetAll<Agent>(true))
          EXPECT_EQ(agent->IsRunning(), agent->IsEnabled() && agent->Owner()->IsActiveInTree());
      if (HasFailure()) return;
    }
  }
}

}  // namespace
