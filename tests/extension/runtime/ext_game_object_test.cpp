/*
 * Checks helpers that search, hide, place and test scene objects. The fixture builds a new engine
 * and a chain of three nested objects for each test, and the tests then hang components on it,
 * switch parts off and compare what the helpers find. Much turns on what counts: whether the
 * starting object is included, how deep a search goes, and whether inactive objects are seen.
 */
#include "extension/runtime/objects/ext_game_object.hpp"

#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "engine/world/collider.hpp"
#include "engine/world/mesh.hpp"
#include "extension/runtime/objects/ext_components.hpp"
#include "extension/runtime/objects/ext_find.hpp"
#include "extension/runtime/objects/ext_prefab.hpp"

using namespace engine;
using namespace zolvek::extension::runtime;

namespace {

// Remembers where its object stood when it was created, which tells whether a template was placed
// before or after it woke up.
struct Marker : Component {
  Vector3 placeAtCreation;
  void OnCreate() override { placeAtCreation = Owner()->Position(); }
};

Marker* BuildMarker(SceneObject* parent) {
  return parent->AddChild("built")->Add<Marker>();
}

struct Objects : testing::Test {
  // Members are built in this order and destroyed in reverse, so the engine exists before the
  // objects and outlives their use.
  Engine engine;
  SceneObject* top = NewSceneObject("top");
  SceneObject* middle = top->AddChild("middle");
  SceneObject* bottom = middle->AddChild("bottom");
};

TEST_F(Objects, FamilyAndActivity) {
  EXPECT_TRUE(ExtGameObject::IsParentOf(top, bottom));
  // An object counts as its own parent, and a null on either side gives false.
  EXPECT_TRUE(ExtGameObject::IsParentOf(top, top));
  EXPECT_FALSE(ExtGameObject::IsParentOf(bottom, top));
  EXPECT_FALSE(ExtGameObject::IsParentOf(nullptr, top));
  EXPECT_FALSE(ExtGameObject::IsParentOf(top, nullptr));
  EXPECT_FALSE(ExtGameObject::IsActive(nullptr));
  top->SetActive(false);
  EXPECT_TRUE(ExtGameObject::IsActive(middle)) << "the own flag counts";
  // The object lies below a switched-off one and is still found.
  EXPECT_EQ(ExtGameObject::FindWithDisabled("bottom"), bottom);
  EXPECT_EQ(ExtGameObject::FindWithDisabled("nobody"), nullptr);
}

TEST_F(Objects, SearchesStopAtTheirDepth) {
  Marker *one = top->Add<Marker>(), *two = middle->Add<Marker>(), *three = bottom->Add<Marker>();
  middle->SetActive(false);
  using Found = std::vector<Marker*>;
  // By default the starting object is left out, while the inactive ones below it are included.
  EXPECT_EQ(ExtComponents::GetExtComponentsInChildrens<Marker>(top), (Found{two, three}));
  // The starting object is itself level 1, so a depth of 2 reaches the middle but not the bottom.
  // For the same reason a depth of 1 finds nothing below.
  EXPECT_EQ(ExtComponents::GetExtComponentsInChildrens<Marker>(top, 2, true), (Found{one, two}));
  EXPECT_EQ(ExtComponents::GetExtComponentInChildrens<Marker>(one, 1), nullptr);
  EXPECT_EQ(ExtComponents::GetExtComponentInChildrens<Marker>(one, 2), two);
  EXPECT_EQ(ExtFind::GetInterfaces<Marker>(), Found{one}) << "active objects only";
}

TEST_F(Objects, RenderersBelowAreHidden) {
  // With no renderer at all the answer is that all are hidden.
  EXPECT_TRUE(ExtGameObject::AreAllMeshRenderHide(top));
  auto* seen = middle->Add<MeshRenderer>();
  auto* asleep = bottom->Add<MeshRenderer>();
  bottom->SetActive(false);
  EXPECT_FALSE(ExtGameObject::AreAllMeshRenderHide(top));
  ExtGameObject::HideAllRenderer(top);
  // The renderer on the inactive object is still enabled, but neither hiding nor this check looks
  // at it unless the flags ask for inactive ones, as in the last call.
  EXPECT_TRUE(ExtGameObject::AreAllMeshRenderHide(top));
  EXPECT_FALSE(seen->IsEnabled());
  EXPECT_TRUE(asleep->IsEnabled());
  ExtGameObject::HideAllRenderer(top, true, true);
  EXPECT_FALSE(asleep->IsEnabled());
}

TEST_F(Objects, GroundedOnTheRightLayerWithinTheMargin) {
  auto* ground = NewSceneObject("ground")->Add<Collider>();
  ground->Owner()->SetPosition({});
  ground->_size = {100, 10, 100};
  ExtGameObject::SetLayerRecursively(ground->Owner(), 3);
  // The ground is 10 high around the origin, so its surface is at 5.
  top->SetPosition({20, 15, 0});  // 10 above the surface
  auto grounded = [&](float distance, uint32_t layers, Triggers triggers) {
    return ExtGameObject::IsGrounded(top, Vector3::Up(), distance, layers, triggers);
  };
  // The ray reaches slightly further than asked: 9.95 is enough for a gap of 10, and 9.8 is not.
  EXPECT_TRUE(grounded(9.95f, 1 << 3, Triggers::Ignore));
  EXPECT_FALSE(grounded(9.8f, 1 << 3, Triggers::Ignore));
  // The layers are a bit mask, so layer 3 is 1 << 3 and this mask names layer 2.
  EXPECT_FALSE(grounded(20, 1 << 2, Triggers::Ignore));
  ground->_isTrigger = true;
  EXPECT_FALSE(grounded(20, 1 << 3, Triggers::Ignore));
  EXPECT_TRUE(grounded(20, 1 << 3, Triggers::Collide));
  ExtGameObject::SetCollisionRecursively(ground->Owner(), false);
  // With its collision switched off the ground is missed even when triggers are included.
  EXPECT_FALSE(grounded(20, 1 << 3, Triggers::Collide));
}

TEST_F(Objects, TemplatesWakeUpInTheirPlace) {
  EXPECT_EQ(ExtPrefab::InstantiatePrefabOrInstance(BuildMarker, top)->Owner()->Parent(), top);
  // The parent is moved away from the origin so that a place taken as relative to it would give a
  // different result.
  top->SetPosition({100, 0, 0});
  Marker* placed = ExtPrefab::InstantiatePrefabOrInstance(BuildMarker, {5, 6, 7}, {}, top);
  EXPECT_EQ(placed->placeAtCreation, Vector3(5, 6, 7));
  // The unary plus turns the lambda into a plain function pointer before the call.
  SceneObject* object = ExtGameObject::CreateObjectFromPrefab(
      +[](SceneObject* parent) { return parent->AddChild("bare"); }, {1, 2, 3}, {}, top);
  EXPECT_EQ(object->Position(), Vector3(1, 2, 3));
}

}  // namespace
