#include <gtest/gtest.h>

#include "engine/object/engine.hpp"

using namespace engine;

namespace {

struct Rectangle : testing::Test {
  Engine engine;
  SceneObject* parent = NewSceneObject("parent");
  SceneObject* child = parent->AddChild("child");
  void SetUp() override {
    parent->SetAnchors({0, 0}, {0, 0});
    parent->SetPivot({0, 0});
    parent->SetAnchoredPosition({100, 200});
    parent->SetSizeDelta({400, 300});
  }
};

void ExpectNear(Vector3 got, Vector3 wanted) {
  EXPECT_NEAR(got.x, wanted.x, 0.01f);
  EXPECT_NEAR(got.y, wanted.y, 0.01f);
}

TEST_F(Rectangle, AnchorsAndOffsetsGiveTheCorners) {
  child->SetAnchors({0, 0}, {1, 1});
  child->SetOffsets({10, 20}, {-30, -40});
  EXPECT_EQ(child->Size(), (Vector2{360, 240}));
  ExpectNear(child->WorldCorners().bottomLeft, {110, 220});
  ExpectNear(child->WorldCorners().topRight, {470, 460});
  child->SetSize({100, 50});
  EXPECT_EQ(child->Size(), (Vector2{100, 50}));
}

TEST_F(Rectangle, WorldPlacementSurvivesAChangeOfParents) {
  SceneObject* turned = parent->AddChild("turned");
  turned->SetLocalScale({2, 2, 1});
  turned->SetLocalAngles({0, 0, 90});
  child->SetPosition({300, 400, 0});
  child->SetParent(turned);
  ExpectNear(child->Position(), {300, 400});
  EXPECT_NEAR(child->Angles().z, 0, 0.01f);
  EXPECT_EQ(child->LocalScale(), Vector3(0.5f, 0.5f, 1)) << "as large as before";
  Vector2 anchored = child->AnchoredPosition();
  child->SetParent(parent, false);
  EXPECT_EQ(child->AnchoredPosition(), anchored) << "without keeping it, the placement in the parent stays";

  turned->SetLocalScale({0, 0, 0});
  child->SetParent(turned);
  child->SetParent(parent);
  EXPECT_EQ(child->LocalScale(), Vector3(0.5f, 0.5f, 1)) << "it comes back out of a hidden parent";
}

TEST_F(Rectangle, ATurnAboutTheVerticalAxisSqueezes) {
  child->SetSizeDelta({100, 100});
  child->SetLocalAngles({0, 60, 0});
  auto corners = child->WorldCorners();
  EXPECT_NEAR(corners.topRight.x - corners.topLeft.x, 50, 0.01f);
  EXPECT_NEAR(corners.topLeft.y - corners.bottomLeft.y, 100, 0.01f);
}

TEST_F(Rectangle, OnlyRealChangesAreNoted) {
  child->SetAnchoredPosition({1, 2});
  uint64_t changes = engine.Changes();
  child->SetAnchoredPosition({1, 2});
  child->SetSiblingIndex(0);
  EXPECT_EQ(engine.Changes(), changes);
  child->SetAnchoredPosition({1, 3});
  EXPECT_GT(engine.Changes(), changes);
}

TEST_F(Rectangle, AnObjectCannotEnterItself) {
  PrintLog(false);
  parent->SetParent(child);
  PrintLog(true);
  EXPECT_EQ(child->Parent(), parent);
  EXPECT_EQ(parent->Parent(), nullptr);
}

}  // namespace
