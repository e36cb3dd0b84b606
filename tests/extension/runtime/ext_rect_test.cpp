/*
 * Checks the rectangle helpers at three levels: plain Rect values, scene objects with anchors and
 * sizes, and points seen through a camera. The value cases sit in a table of results and
 * expectations. The element cases share a fixture with a parent and one child, and change sizes,
 * pivots and parents on them before reading the layout back. Expected numbers are exact except for
 * the cursor positions, which get a small tolerance.
 */
#include "extension/runtime/ext_rect.hpp"

#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "engine/world/camera.hpp"
#include "support/log_recorder.hpp"

using namespace engine;
using namespace zolvek::extension::runtime;

namespace {

TEST(RectangleValues, Examples) {
  // Negative sizes are the main edge case. Reversing {10, 10, -4, 6} moves x to 6 and makes the
  // width 4. Include takes the edges as stored: x runs from min(0, 2) = 0 to max(-10, 3) = 3.
  // Scaling by -1 without a pivot turns the rectangle about its centre (5, 2), so the corner (0,
  // 0) goes to (10, 4).
  struct {
    Rect got, wanted;
  } cases[] = {
      {ExtRect::ReverseRectIfNeeded({10, 10, -4, 6}), {6, 10, 4, 6}},
      {ExtRect::ReverseRectIfNeeded({0, 0, 0, -2}), {0, -2, 0, 2}},
      {ExtRect::Include({0, 0, -10, 5}, {2, 0, 1, 1}), {0, 0, 3, 5}},
      {ExtRect::ScaleSizeBy({0, 0, 10, 4}, -1), {10, 4, -10, -4}},
      {ExtRect::ScaleSizeBy({2, 2, 2, 2}, Vector2{2, 3}, Vector2{0, 0}), {4, 6, 4, 6}},
      {ExtRect::ShiftBy({1.5f, 2, 3, 4}, 2, -1), {3.5f, 1, 3, 4}},
      {ExtRect::Lerp({0, 0, 0, 0}, {1, 2, 3, 4}, 1.5f), {1, 2, 3, 4}},
      {ExtRect::Lerp({1, 1, 1, 1}, {1, 2, 3, 4}, -0.5f), {1, 1, 1, 1}},
      {ExtRect::LerpUnclamped({0, 0, 0, 0}, {2, 4, 6, 8}, 1.5f), {3, 6, 9, 12}},
  };
  for (auto& [got, wanted] : cases) EXPECT_EQ(got, wanted) << "case " << &got - &cases[0].got;
  EXPECT_EQ(ExtRect::Middle({2, 3, 10, 4}), (Vector2{-10, -4}));
}

// The engine is declared first because members are built in this order, so it exists before the
// objects are created.
struct Elements : testing::Test {
  Engine engine;
  SceneObject* parent = NewSceneObject("parent");
  SceneObject* element = parent->AddChild("element");
};

TEST_F(Elements, PackedOffsetsAreRaw) {
  element->SetAnchors({0, 0}, {1, 1});
  ExtRect::SetLeft(element, 1);
  ExtRect::SetTop(element, 2);
  ExtRect::SetRight(element, 10);
  ExtRect::SetBottom(element, 4);
  // The packed form holds left, top, right and bottom in that order, with top and right negated: 2
  // and 10 come back as -2 and -10. SetStretchRect expects the same signs.
  Rect packed = ExtRect::GetStretchRect(element);
  EXPECT_EQ(packed, (Rect{1, -2, -10, 4}));
  ExtRect::SetStretchRect(element, packed);
  EXPECT_EQ(ExtRect::GetStretchRect(element), packed);
}

TEST_F(Elements, TheMissingSideKeepsTheProportions) {
  element->SetSizeDelta({7, 7});
  // The height follows from the 200 by 100 proportions: 50 * 100 / 200 = 25. With the limit of 20
  // below, the same sum is cut to 20. The width is left alone.
  ExtRect::CalculateHeightHomotetie(element, 200, 100, 50);
  EXPECT_EQ(element->SizeDelta(), (Vector2{7, 25}));
  ExtRect::CalculateHeightHomotetieWithClamp(element, 200, 100, 50, 20);
  EXPECT_EQ(element->SizeDelta(), (Vector2{7, 20}));
  ExtRect::CalculateWidthHomotetieWithClamp(element, 200, 100, 50, 300);
  EXPECT_EQ(element->SizeDelta(), (Vector2{100, 20}));
}

TEST_F(Elements, TheCursorRidesOnTheFillingWithinItsMargins) {
  parent->SetSizeDelta({200, 20});
  struct {
    float pivot, fill, min, max, x;
  } cases[] = {
      {0.5f, 0.5f, 0.1f, 0.1f, 0},   {0.5f, 0.05f, 0.1f, 0.1f, -80}, {0.5f, 0.95f, 0.1f, 0.1f, 80},
      {0, 0.5f, 0.1f, 0.1f, 100},    {0, 0.05f, 0.1f, 0.1f, 20},     {0, 0.95f, 0.1f, 0.1f, 180},
      {0.5f, 0.5f, 0.6f, 0.6f, -20}, {0.5f, 0.25f, 0.25f, 0, -50},   {0.5f, 0.75f, 0, 0.25f, 50},
      {0.25f, 0.95f, 0, 0.1f, 30},  // from the pivot's own part of the width, not from the right edge
  };
  // Apart from the last row, x is the fill held between min and 1 - max, minus the pivot, times
  // the width of 200. A fill of 0.05 is raised to 0.1, and (0.1 - 0.5) * 200 = -80. When the
  // margins overlap, as with 0.6 and 0.6, the upper limit wins: (0.4 - 0.5) * 200 = -20.
  for (auto& c : cases) {
    parent->SetPivot({c.pivot, 0.5f});
    ExtRect::SetToFillAmountPositonX(parent, element, c.fill, c.min, c.max);
    EXPECT_NEAR(element->LocalPosition().x, c.x, 1e-3f) << c.pivot << " " << c.fill;
  }
}

TEST_F(Elements, StretchedIntoANewParent) {
  SceneObject* slot = NewSceneObject("slot");
  slot->SetSizeDelta({300, 400});
  slot->SetPosition({50, 60, 0});
  // With a scale of 3 left in place the world rectangles below could not match, so their equality
  // also shows that the move resets the scale.
  element->SetLocalScale({3, 3, 3});
  ExtRect::MoveToParentAndFullStretch(element, slot);
  EXPECT_EQ(element->Parent(), slot);
  EXPECT_EQ(ExtRect::GetWorldRect(element, {1, 1}), ExtRect::GetWorldRect(slot, {1, 1}));
  EXPECT_EQ(ExtRect::GetMiddlePosition(element), Vector3(50, 60, 0));

  // The Ref is kept across the step that carries out the destruction. The call must then write one
  // warning and leave the slot with the child it already has.
  Ref<SceneObject> gone = parent->AddChild("gone");
  Destroy(gone.get());
  engine.Step(0.02f);
  LogRecorder log;
  ExtRect::MoveToParentAndFullStretch(gone, slot);
  EXPECT_EQ(log.Lines(), std::vector<std::string>{"W null ? it shouldn't!"});
  EXPECT_EQ(slot->Children().size(), 1u);
}

TEST(Screen, PointsAreJudgedFromTheTopEdge) {
  Camera camera{.pixelWidth = 1000, .pixelHeight = 1000};
  Vector3 point(-0.98f, 0.98f);  // 10 pixels from the left and from the top
  EXPECT_TRUE(ExtRect::Is3dPointInside2dRectInScreenSpace(camera, {0, 0, 20, 20}, point));
  // Counted from the bottom edge the point would be at y 990, inside this rectangle, so the
  // expected false pins down the direction of y.
  EXPECT_FALSE(ExtRect::Is3dPointInside2dRectInScreenSpace(camera, {0, 980, 20, 20}, point));
  // The point lands on pixel (500, 500), which is both the left and the lower edge of this
  // rectangle, and edges count as inside.
  EXPECT_TRUE(ExtRect::Is3dPointInside2dRectInScreenSpace(camera, {500, 0, 10, 500}, {0, 0, 0})) << "edges";
}

}  // namespace
