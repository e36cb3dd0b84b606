/*
 * Counts and measures the lines that the drawing helpers send out. A recorder in scope collects
 * them, debug lines and gizmo lines apart, and the tests read ends, colours and numbers from it.
 * Most shapes are drawn at once by the call. The timed shapes are instead kept in static state and
 * drawn again in engine steps until their game time has run out, so their fixture clears that
 * state and adds the drawing component first.
 */
#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "engine/world/debug_lines.hpp"
#include "extension/debug/ext_draw_editor_time_scale.hpp"
#include "extension/debug/ext_draw_guizmos.hpp"
#include "extension/debug/fps_display.hpp"

using namespace engine;
using namespace zolvek::extension::runtime::ExtDrawGuizmos;
using zolvek::time::ExtDrawEditorTimeScale;
using zolvek::time::FPSDisplay;

namespace {

constexpr Color kRed{1, 0, 0}, kGreen{0, 1, 0};

float Length(const DebugLine& line) {
  return (line.to - line.from).Length();
}

TEST(DebugShapes, ColoursAndTheirDefaults) {
  DebugLineRecorder lines;
  // A point without a colour gets the default one, while explicit black stays black. Bounds hand
  // the missing colour on unchanged.
  DebugPoint({}, kNoColor);
  EXPECT_EQ(lines._debug.back().color, Color());
  DebugPoint({}, Color{0, 0, 0});
  EXPECT_EQ(lines._debug.back().color, (Color{0, 0, 0}));
  DebugBounds({{}, {1, 1, 1}}, kNoColor);
  EXPECT_EQ(lines._debug.back().color, kNoColor);
  // Each of the two points is a cross of three lines, and the box has twelve edges.
  EXPECT_EQ(lines._debug.size(), 3 + 3 + 12u);

  SetGizmoColor(kGreen);
  // A colour given in the call wins over the gizmo colour, which applies to the cross after it.
  DrawBounds({{}, {1, 2, 3}}, kRed);
  DrawCross({});
  EXPECT_EQ(lines._gizmos.front().color, kRed);
  EXPECT_EQ(lines._gizmos.back().color, kGreen);
  EXPECT_EQ(lines._gizmos.size(), 12 + 14u);
  // The gizmo colour is shared between tests and outlives this one, so it is put back.
  SetGizmoColor({});
}

TEST(DebugShapes, ACubeStandsInItsObjectsSpace) {
  Engine engine;
  SceneObject* object = NewSceneObject("turned");
  object->SetPosition({10, 20, 30});
  object->SetLocalAngles({0, 0, 90});
  DebugLineRecorder lines;
  DebugLocalCube(object, {2, 4, 6});
  Vector3 corner = lines._debug.front().from;  // -1, -2, -3 from the middle
  // A quarter turn about z takes the corner (-1, -2, -3) to (2, -1, -3), and the object's place at
  // (10, 20, 30) is then added.
  EXPECT_NEAR((corner - Vector3(12, 19, 27)).Length(), 0, 1e-4f);
}

TEST(DebugShapes, CirclesAndSpheresClose) {
  DebugLineRecorder lines;
  DebugCircle({1, 2, 3}, {0, 5, 0}, kRed, 2);
  ASSERT_EQ(lines._debug.size(), 91u);
  // The first line starts and ends at the same point; the others go round, and the last one must
  // end where the first began.
  EXPECT_EQ(Length(lines._debug.front()), 0);
  EXPECT_NEAR((lines._debug.back().to - lines._debug.front().from).Length(), 0, 1e-4f);
  for (auto& line : lines._debug) {
    EXPECT_NEAR((line.to - Vector3(1, 2, 3)).Length(), 2, 1e-4f);
    // The axis points along y, so the circle stays at its centre's height. The axis's length of 5
    // has no influence on the radius.
    EXPECT_NEAR(line.to.y, 2, 1e-4f);
  }
  lines._debug.clear();
  DebugWireSphere({}, kRed, 3);
  ASSERT_EQ(lines._debug.size(), 108u);
  for (auto& line : lines._debug) EXPECT_NEAR(line.to.Length(), 3, 1e-4f);
}

TEST(DebugShapes, ConesByTheirAngle) {
  struct {
    float angle, edge, radius;
  } cases[] = {{0, 2, 0}, {45, 2 * 1.41421356f, 2}, {90, 0, 2}, {120, 0, 2}};
  for (auto& [angle, edge, radius] : cases) {
    DebugLineRecorder lines;
    DebugCone({}, Vector3(2, 0, 0), kRed, angle);
    // The first four lines are the edges from tip to base, and the fifth begins the base circle.
    for (int i = 0; i < 4; ++i) EXPECT_NEAR(Length(lines._debug[size_t(i)]), edge, 1e-3f) << angle;
    EXPECT_NEAR((lines._debug[4].from - Vector3(2, 0, 0)).Length(), radius, 1e-3f) << angle;
  }
  DebugLineRecorder lines;
  DebugArrow({}, {0, 0, 3});
  EXPECT_EQ(lines._debug[0].to, Vector3(0, 0, 3));
  EXPECT_EQ(lines._debug[1].from, Vector3(0, 0, 3)) << "the head's tip";
  // The head takes 0.333 of the arrow's length of 3, so its base lies 0.999 behind the tip.
  EXPECT_NEAR(lines._debug[5].from.z, 3 - 0.999f, 1e-4f);
}

struct TimedShapes : testing::Test {
  Engine engine;
  void SetUp() override {
    // Shapes that an earlier test left in the static state would be counted here too.
    ExtDrawEditorTimeScale::ClearGuizmos();
    NewSceneObject("shapes")->Add<ExtDrawEditorTimeScale>();
    engine.Step(0.5f);
  }
  // The recorder lives just for this one step, so the number is that of the lines drawn in it and
  // not a running total.
  size_t LinesAfter(float seconds) {
    DebugLineRecorder lines;
    engine.Step(seconds);
    return lines._debug.size();
  }
};

TEST_F(TimedShapes, StayForSomeGameTime) {
  // Direction (1, 0) with length 2 ends at (2, 0), which is why the later call with that end
  // renews this line instead of adding another.
  ExtDrawEditorTimeScale::DebugLine({}, {1, 0}, 2, kRed, 2);
  ExtDrawEditorTimeScale::DebugLine({}, {5, 5}, kRed, 0);
  EXPECT_EQ(LinesAfter(1), 1u);
  ExtDrawEditorTimeScale::DebugLine({}, {2, 0}, kRed, 2);
  EXPECT_EQ(LinesAfter(1.5f), 1u) << "the same one, kept longer";
  engine.GetClock().timeScale = 0;
  EXPECT_EQ(LinesAfter(100), 1u);
  engine.GetClock().timeScale = 1;
  // Renewed for 2 seconds, the line has used 1.5. The 100 seconds at time scale 0 did not count,
  // and one more second takes it past its end.
  EXPECT_EQ(LinesAfter(1), 0u);
}

TEST_F(TimedShapes, GoByColour) {
  ExtDrawEditorTimeScale::DebugWireSphere({}, kRed, 1, 5);
  ExtDrawEditorTimeScale::DebugLine({}, {1, 0}, kRed, 5);
  ExtDrawEditorTimeScale::DebugLine({}, {1, 0}, kGreen, 5);
  // The sphere has 108 lines. The two equal lines of different colour are not merged, and so one
  // is left when red is cleared.
  EXPECT_EQ(LinesAfter(0.1f), 110u);
  ExtDrawEditorTimeScale::CLearColor(kRed);
  EXPECT_EQ(LinesAfter(0.1f), 1u);
}

TEST(FrameRate, SettlesOnTheTrueOne) {
  Engine engine;
  auto* display = NewSceneObject("rate")->Add<FPSDisplay>();
  engine.Step(0.02f);
  EXPECT_EQ(display->Text(), "") << "nothing before the first interval";
  for (int i = 0; i < 200; ++i) engine.Step(0.02f);
  // Steps of 0.02 seconds are 50 frames a second, with the frame's 20 milliseconds in brackets.
  EXPECT_EQ(display->Text(), "50 fps (20)");
  EXPECT_EQ(display->Owner()->Size(), engine.CanvasSize()) << "its corner is the screen's";
}

}  // namespace
