/*
 * Checks that a registry holds one object under each type key, and that of two registry components
 * the first stays the shared instance until its object is destroyed.
 */
#include "system/registry/registry.hpp"
#include "engine/object/engine.hpp"
#include "support/log_recorder.hpp"

namespace shop {
struct IShop {
  virtual ~IShop() = default;
};
struct Shop : engine::Object, IShop {};
}  // namespace shop

namespace {

using zolvek::system::DependencyInjector;
using zolvek::system::DependencyInjectorSingleton;

TEST(Registry, HoldsOneInstanceForEachKey) {
  LogRecorder log;
  DependencyInjector registry;
  shop::Shop first, second;
  EXPECT_FALSE(registry.Find<shop::IShop>());
  EXPECT_FALSE(registry.Get<shop::IShop>());
  // One line for two lookups: Find is silent about a missing key, while Get reports it.
  EXPECT_EQ(log.Lines(), std::vector<std::string>{"E Default T : shop.IShop"});
  registry.Map<shop::IShop>(&first);
  registry.Map<shop::Shop>(&first);
  // A taken key is refused and keeps its first object; the same object may stand under several
  // keys.
  EXPECT_THROW(registry.Map<shop::IShop>(&second), std::runtime_error);
  EXPECT_EQ(registry.Get<shop::IShop>(), &first);
  EXPECT_TRUE(registry.Unmap<shop::IShop>());
  EXPECT_FALSE(registry.Unmap<shop::IShop>());
  EXPECT_EQ(registry.Get<shop::Shop>(), &first);

  log.Clear();
  // A null entry still counts as mapped: Get returns it without an error and Unmap succeeds.
  registry.Map<shop::IShop>(nullptr);
  EXPECT_FALSE(registry.Get<shop::IShop>());
  EXPECT_TRUE(registry.Unmap<shop::IShop>());
  EXPECT_TRUE(log.Lines().empty());
}

TEST(Registry, ASecondOneRemovesItself) {
  LogRecorder log;
  engine::Engine engine;
  engine::SceneObject* object = engine::NewSceneObject("registries");
  auto* first = object->Add<DependencyInjectorSingleton>();
  object->Add<DependencyInjectorSingleton>();
  engine.Step(0.016f);
  EXPECT_EQ(object->GetAll<DependencyInjectorSingleton>(), std::vector{first});
  EXPECT_EQ(DependencyInjectorSingleton::Instance(), first);
  engine::Destroy(object);
  engine.Step(0.016f);
  EXPECT_EQ(DependencyInjectorSingleton::Instance(), nullptr);
}

}  // namespace
