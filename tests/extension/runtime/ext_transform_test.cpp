/*
 * Checks the helpers that act on a scene object and its children: clearing, switching on and off,
 * collecting components, setting coordinates and resetting. A last case covers a component that
 * copies one object's transform to another. Every test starts from a fresh parent with three
 * children, addressed by index. Where an effect waits for the frame to end or for an update, the
 * test calls engine.Step before looking at it.
 */
#include "extension/runtime/objects/ext_transform.hpp"

#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "extension/runtime/objects/transform_transfert.hpp"

using namespace engine;
using namespace zolvek::extension::runtime;

namespace {

// Has no content of its own; it gives the typed lookup a component to find.
struct Marker : Component {};

struct Transforms : testing::Test {
  Engine engine;
  SceneObject* parent = NewSceneObject("parent");
  std::vector<SceneObject*> children{parent->AddChild("a"), parent->AddChild("b"), parent->AddChild("c")};
};

TEST_F(Transforms, ClearedChildrenLeaveAtTheEndOfTheFrame) {
  EXPECT_EQ(ExtTransform::ClearChilds(parent), parent);
  // Clearing doesn't remove the children at once. A row added before the step survives it, so a
  // list can be cleared and refilled within one frame.
  EXPECT_EQ(parent->Children().size(), 3u);
  SceneObject* added = parent->AddChild("new row");
  engine.Step(0.02f);
  EXPECT_EQ(parent->Children(), std::vector{added});
}

TEST_F(Transforms, TheExceptionGetsTheOppositeFlag) {
  ExtTransform::ActiveAllChild(parent, false, children[1]);
  EXPECT_FALSE(children[0]->IsActive());
  EXPECT_TRUE(children[1]->IsActive());
  EXPECT_FALSE(children[2]->IsActive());
  ExtTransform::ActiveAllChild(parent, true);
  for (SceneObject* child : children) EXPECT_TRUE(child->IsActive());
}

TEST_F(Transforms, ComponentsOfChildrenHaveGaps) {
  auto* first = children[0]->Add<Marker>();
  auto* last = children[2]->Add<Marker>();
  // There is one entry for each child, in child order, so an index in the result matches the index
  // of the child. A child without the component leaves a null pointer, which callers have to
  // check.
  EXPECT_EQ(ExtTransform::GetAllChildAsComponent<Marker>(parent),
            (std::vector<Marker*>{first, nullptr, last}));
}

TEST_F(Transforms, SingleCoordinates) {
  parent->SetPosition({100, 200, 0});
  SceneObject* child = children[0];
  child->SetLocalPosition({1, 2, 3});
  // Without a flag the coordinate is in the world: the child at (101, 202, 3) goes to (5, 202, 3).
  // With false the same number is written to the local position.
  ExtTransform::SetX(child, 5);
  EXPECT_EQ(child->Position(), Vector3(5, 202, 3));
  ExtTransform::SetX(child, 5, false);
  EXPECT_EQ(child->LocalPosition(), Vector3(5, 2, 3));
  ExtTransform::SetYZ(child, 7, 8, false);
  EXPECT_EQ(child->LocalPosition(), Vector3(5, 7, 8));
}

TEST_F(Transforms, ResetInTheWorldUndoesTheParent) {
  parent->SetPosition({100, 200, 0});
  parent->SetAngles({0, 0, 90});
  ExtTransform::ResetTransform(children[0], false);
  EXPECT_NEAR(children[0]->Position().Length(), 0, 1e-3f);
  EXPECT_EQ(children[0]->Angles(), Vector3());
  // The parent is turned by 90, so standing straight in the world takes a local angle of -90.
  EXPECT_EQ(children[0]->LocalAngles(), Vector3(0, 0, -90));
}

TEST_F(Transforms, WorldAxesTurnWithTheObject) {
  parent->SetAngles({0, 0, 90});
  Vector3 left = ExtTransform::left(children[0]);
  EXPECT_NEAR(left.x, 0, 1e-6f);
  // Left is (-1, 0, 0) before turning; a quarter turn about z takes it to (0, -1, 0).
  EXPECT_NEAR(left.y, -1, 1e-6f);
}

TEST_F(Transforms, AFollowerCopiesOnlyItsAxes) {
  children[0]->SetPosition({10, 20, 30});
  children[0]->SetLocalScale({2, 2, 2});
  children[1]->SetPosition({1, 2, 3});
  children[1]->SetActive(false);
  // The source and target are set inside the callback, and the target is already active when
  // AddWith returns, before any step. With x and z switched off, the step changes (1, 2, 3) to (1,
  // 20, 3).
  auto* follower = parent->AddWith<TransformTransfert>([&](TransformTransfert& t) {
    t._source = children[0];
    t._target = children[1];
    t._positionX = t._positionZ = t._scaleX = t._scaleY = t._scaleZ = false;
  });
  EXPECT_TRUE(children[1]->IsActive());
  engine.Step(0.02f);
  EXPECT_EQ(children[1]->Position(), Vector3(1, 20, 3));
  EXPECT_EQ(children[1]->LocalScale(), Vector3::One());
  follower->SetEnabled(false);
  EXPECT_FALSE(children[1]->IsActive());
}

}  // namespace
