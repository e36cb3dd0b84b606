/*
 * Checks the three pools: PoolReferencer, which is asked by descriptor, Pool, which is asked by
 * tag or prefab, and SimplePool for plain values. The dice count how often they are spawned and
 * torn down and carry a running number in their names, so a test can tell which copy it was handed
 * and whether that copy is new. The pools live on the home object, and the engine has to be
 * stepped for a build to go on and for destroyed objects to go. Refusals are checked through the
 * recorded log.
 */
#include "extension/utils/pool.hpp"

#include <gtest/gtest.h>

#include "extension/utils/pool_referencer.hpp"
#include "extension/utils/simple_pool.hpp"
#include "support/log_recorder.hpp"

using namespace zolvek::utils;
using engine::Quaternion;
using engine::SceneObject;

namespace {

int made = 0, spawned = 0, tornDown = 0;

struct Die : engine::Component, IPooledObject {
  void OnObjectSpawn() override { ++spawned; }
  void OnPoolDestruction() override {
    ++tornDown;
    Owner()->SetActive(false);
  }
};

SceneObject* BuildDie(SceneObject* parent) {
  SceneObject* die = parent->AddChild("die " + std::to_string(++made));
  die->Add<Die>();
  return die;
}
SceneObject* BuildPlain(SceneObject* parent) {
  return parent->AddChild("plain");
}

class Pools : public testing::Test {
 protected:
  // The counters are globals that outlive a test, so they start from zero for each one; otherwise
  // names such as "die 3" would depend on the order of the tests.
  Pools() { made = spawned = tornDown = 0; }
  engine::Engine engine;
  SceneObject* home = engine::NewSceneObject("home");
  LogRecorder log;
};

TEST_F(Pools, DescriptorsGetTheirCopiesInChunks) {
  auto& dice = engine.Assets().Add<PoolDescriptor>("dice", [](PoolDescriptor& d) { d.Prefab = BuildDie; });
  auto& plain =
      engine.Assets().Add<PoolDescriptor>("plain", [](PoolDescriptor& d) { d.Prefab = BuildPlain; });
  dice.InitialSize = 3;
  // The fields are set in the callback because the build on awake already needs them.
  home->AddWith<PoolReferencer>([&](PoolReferencer& pool) {
    pool._shouldBuildOnAwake = true;
    pool._poolsInfo = {&dice, &plain};
  });
  // The copies come in portions: 4 on awake, 7 after one step and 19 in the end. Of these, 3 are
  // dice, which leaves 16 for the plain descriptor, whose size is not set here.
  EXPECT_EQ(home->Children().size(), 4u);
  engine.Step(0.5f);
  EXPECT_EQ(home->Children().size(), 7u);
  for (int i = 0; i < 8; ++i) engine.Step(0.5f);
  EXPECT_EQ(home->Children().size(), 19u);
  EXPECT_EQ(spawned, 3);
}

TEST_F(Pools, ACopyThatComesBackGoesOutFirst) {
  auto& dice = engine.Assets().Add<PoolDescriptor>("dice", [](PoolDescriptor& d) { d.Prefab = BuildDie; });
  auto* pool = home->Add<PoolReferencer>();
  SceneObject* stranger = engine::NewSceneObject("stranger");
  EXPECT_EQ(pool->GetFromPool(&dice, {}, {}), nullptr);
  EXPECT_TRUE(log.Has("pool with pool info: dice doesn't exist"));
  // Handing an object to a descriptor that was not built leaves the object as it was, still
  // active.
  pool->Pool(&dice, stranger);
  EXPECT_TRUE(stranger->IsActive());
  pool->Build();  // without any descriptor

  dice.InitialSize = 3;
  pool->_poolsInfo = {&dice};
  pool->Build();
  auto take = [&] {
    return pool->GetFromPool(&dice, {1, 2, 0}, Quaternion::FromEuler({0, 0, 90}), stranger);
  };
  SceneObject* last = take();
  // Copies go out from the end, last made first: 3, then 2. A returned copy goes on that end, so
  // it comes before 1, and once the pool is empty a fourth is made.
  EXPECT_EQ(last->Name(), "die 3");
  EXPECT_EQ(last->Parent(), stranger);
  EXPECT_NEAR(last->Position().y, 2, 1e-3);
  EXPECT_NEAR(last->Angles().z, 90, 1e-3);
  EXPECT_EQ(take()->Name(), "die 2");
  pool->Pool(&dice, last);
  EXPECT_FALSE(last->IsActive());
  EXPECT_EQ(take(), last);
  EXPECT_EQ(take()->Name(), "die 1");
  EXPECT_EQ(take()->Name(), "die 4");
  // A copy can also be given back through one of its components. It is then the only one in the
  // pool, as the other three are still out, so destroying the home tears down just 1.
  pool->Pool(&dice, last->Get<Die>());
  engine::Destroy(home);
  engine.Step(0);
  EXPECT_EQ(tornDown, 1);
}

TEST_F(Pools, TagsGrowOnlyWhenTheyMay) {
  home->AddWith<Pool>([](Pool& pool) {
    pool._buildOnAwake = true;
    // One copy, and the last field forbids the pool to grow.
    pool._pools = {{PoolTag::DICE_USE_ANIMATION, BuildDie, 1, false}};
  });
  Pool* pool = Pool::Instance();
  auto spawn = [&] { return pool->SpawnFromPoolPrefab(BuildDie, {}, {}); };
  // The size is 1, yet two different copies come out, because the limit does not hold until the
  // build has ended in the next step.
  SceneObject *first = spawn(), *second = spawn();  // it still builds
  EXPECT_TRUE(first && second && first != second);
  EXPECT_EQ(first->Parent(), nullptr);
  EXPECT_EQ(pool->SpawnFromPoolPrefab(BuildPlain, {}, {}), nullptr);

  engine.Step(0.5f);
  EXPECT_EQ(spawn(), nullptr);
  EXPECT_TRUE(log.Has("pas d'expantion, error pour le tag: DICE_USE_ANIMATION"));
  // Both dice that are out are torn down, switched off and put back under the home, and the first
  // one is the next to be spawned.
  pool->DesactiveEveryOneForTransition();
  EXPECT_TRUE(first->Parent() == home && !first->IsActive());
  EXPECT_EQ(tornDown, 2);
  EXPECT_EQ(pool->SpawnFromPoolTag<Die>(PoolTag::DICE_USE_ANIMATION, {}, {})->Owner(), first);

  // With growth allowed, even a size of 0 serves every request made here.
  pool->_pools = {{PoolTag::DICE_USE_ANIMATION, BuildDie, 0, true}};
  pool->Build();
  engine.Step(0.5f);
  EXPECT_TRUE(spawn() && spawn());
}

TEST_F(Pools, WithoutItemsThereIsNothingToSpawn) {
  auto* pool = home->Add<Pool>();
  pool->DesactiveEveryOneForTransition();
  EXPECT_EQ(pool->SpawnFromPoolTag(PoolTag::DICE_USE_ANIMATION, {}, {}), nullptr);
  pool->Build();
  EXPECT_EQ(pool->SpawnFromPoolTag(PoolTag::DICE_USE_ANIMATION, {}, {}), nullptr);
  // One message comes from the request before the build and one from the request after it, since
  // there are still no items.
  EXPECT_EQ(log.Count("pool with tag: DICE_USE_ANIMATION doesn't exist"), 2);
}

TEST_F(Pools, ACopyThatHidesMayMakeThePoolGrow) {
  struct Spark : Die {
    void OnPoolDestruction() override {
      // Eight requests against a pool of two make it grow while it is still going through its
      // copies; the second copy must be reached all the same.
      for (int i = 0; i < 8; ++i) Pool::Instance()->SpawnFromPoolTag(PoolTag::DICE_USE_ANIMATION, {}, {});
      Die::OnPoolDestruction();
    }
  };
  auto* pool = home->Add<Pool>();
  pool->_pools = {{PoolTag::DICE_USE_ANIMATION, BuildPlain, 2, true}};
  pool->Build();
  pool->SpawnFromPoolPrefab(BuildPlain, {}, {})->Add<Spark>();
  SceneObject* second = pool->SpawnFromPoolPrefab(BuildPlain, {}, {});
  pool->DesactiveEveryOneForTransition();
  EXPECT_EQ(tornDown, 1);
  EXPECT_FALSE(second->IsActive());
}

TEST(SimplePool, HandsOutWhatCameBack) {
  SimplePool<std::string> pool(0);
  auto item = pool.Get();
  EXPECT_NE(pool.Get(), item);
  pool.Pool(item);
  // The pool does not look for duplicates: an item returned twice is handed out twice before a new
  // one is made.
  pool.Pool(item);
  EXPECT_EQ(pool.Get(), item);
  EXPECT_EQ(pool.Get(), item);
  EXPECT_NE(pool.Get(), item);
}

}  // namespace
