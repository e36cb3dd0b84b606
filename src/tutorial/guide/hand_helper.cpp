/*
 * Shows gestures with a drawn hand: a tap on a spot, or a move from one spot to another. MakeHand
 * builds all poses hidden inside one container. The Animate methods start a coroutine through
 * StartAnimation, which ends the one before, so one gesture at a time moves the hand. The gestures
 * are put together from Hold and Slide, which read their spots anew in each frame and so follow
 * objects that move.
 */
#include "tutorial/guide/hand_helper.hpp"

#include "engine/render/painter.hpp"
#include "skin/blocks/label.hpp"
#include "skin/palette.hpp"

using engine::Rect;
using engine::Routine;
using engine::RoutineHandle;
using engine::SceneObject;
using engine::Vector2;

Vector2 HandHelper::Spot::Read() {
  // With an object the point is worked out again at each call; without one the last point stands.
  if (_object) _point = _object->LocalToWorld()(_object->LocalRect().Center()) + _offset;
  return _point;
}

void HandHelper::SetPointer(SceneObject* pointer) {
  // The old pointer goes off before the new one comes on, so passing the same one again leaves it
  // visible.
  if (_currentPointer) _currentPointer->SetActive(false);
  _currentPointer = pointer;
  if (pointer) pointer->SetActive(true);
}

void HandHelper::Hide() {
  // Otherwise a looping gesture would run on in the hidden hand.
  StopCurrentAnimation();
  _container->SetActive(false);
}

// ---- gestures

RoutineHandle HandHelper::StartAnimation(Routine routine) {
  // Two routines at once would pull the hand to different places.
  StopCurrentAnimation();
  return _currentAnimation = StartRoutine(std::move(routine));
}

RoutineHandle HandHelper::AnimateClickAtPosition(Spot position, float startDuration, float endDuration,
                                                 bool loop) {
  return StartAnimation(RoutineClickAtPosition(position, startDuration, endDuration, loop));
}

RoutineHandle HandHelper::AnimateMoveLinear(Spot startPosition, Spot endPosition, Pace pace) {
  return StartAnimation(RoutineMoveLinear(startPosition, endPosition, pace));
}

RoutineHandle HandHelper::AnimatePointPosition(Spot startPosition, Spot endPosition, Pace pace) {
  return StartAnimation(RoutinePointPosition(startPosition, endPosition, pace));
}

Routine HandHelper::RoutineClickAtPosition(Spot position, float startDuration, float endDuration, bool loop) {
  // Placed before it is shown, so that it doesn't appear at its former place.
  PlaceAt(position.Read());
  Show();
  // Hold doesn't wait at all for a duration of 0. If both are 0, a loop would never give the frame
  // back, so there is just one pass.
  do {
    SetTapUp();
    Routine hold = Hold(position, startDuration);
    co_await hold;
    SetTapDown();
    hold = Hold(position, endDuration);
    co_await hold;
  } while (loop && (startDuration > 0 || endDuration > 0));
}

Routine HandHelper::RoutineMoveLinear(Spot startPosition, Spot endPosition, Pace pace) {
  return Move(startPosition, endPosition, pace, false);
}

Routine HandHelper::RoutinePointPosition(Spot startPosition, Spot endPosition, Pace pace) {
  return Move(startPosition, endPosition, pace, true);
}

Routine HandHelper::Move(Spot start, Spot end, Pace pace, bool comesBack) {
  Show();
  // This loop needs no such check, because Slide waits at least one frame even when its duration
  // is 0.
  do {
    Routine part = Hold(start, pace.startDuration);
    co_await part;
    part = Slide(start, end, pace.duration);
    co_await part;
    part = Hold(end, pace.endDuration);
    co_await part;
    if (comesBack) {
      part = Slide(end, start, pace.duration);
      co_await part;
    }
    // During this pause the hand isn't placed again, so it doesn't follow a moving object until
    // the next round.
    if (pace.loop && pace.durationBetweenLoops > 0) co_await engine::Seconds(pace.durationBetweenLoops);
  } while (pace.loop);
}

Routine HandHelper::Hold(Spot position, float duration) {
  // Lasts whole frames: 0.05 seconds at 0.02 a frame take three of them.
  for (float timer = 0; timer < duration; timer += engine::Now().delta) {
    PlaceAt(position.Read());
    co_await engine::NextFrame();
  }
}

Routine HandHelper::Slide(Spot start, Spot end, float duration) {
  for (float timer = 0, progress = 0; progress < 1; timer += engine::Now().delta) {
    // The last step is exactly 1, so the hand ends on the spot: with a duration of 1 and frames of
    // 0.4, progress is 0, 0.4, 0.8 and 1. A duration of 0 goes straight to 1 without a division.
    progress = timer < duration ? timer / duration : 1;
    PlaceAt(engine::Lerp(start.Read(), end.Read(), progress));
    co_await engine::NextFrame();
  }
}

// ---- its looks

// It points upward, with its fingertip at the given point.
static void DrawHandAt(engine::Painter& painter, Vector2 tip) {
  // Offsets from the fingertip, with y growing downward; the first part is the pointing finger,
  // centred on the tip.
  constexpr Rect kParts[] = {
      {-17, 0, 34, 110}, {15, 50, 30, 60}, {41, 58, 28, 56}, {-44, 72, 34, 56}, {-24, 78, 93, 72}};
  constexpr float kOutline = 5;
  auto around = [&](Rect part, float edge) {
    return Rect{tip.x + part.x - edge, tip.y + part.y - edge, part.width + 2 * edge, part.height + 2 * edge};
  };
  // Half the width gives round ends, up to 30: a part 34 wide gets 17, the one 93 wide gets 30.
  auto radius = [](Rect part) { return std::min(part.width / 2, 30.f); };
  // Each pass covers all parts before the next begins. The ivory thus hides the ink where parts
  // overlap, and only the outline of the whole hand remains.
  for (Rect part : kParts) painter.Shadow(around(part, kOutline), radius(part), 16, {0, 0, 0, 0.3f});
  for (Rect part : kParts) painter.Box(around(part, kOutline), radius(part) + kOutline, palette::kInk);
  for (Rect part : kParts) painter.Box(around(part, 0), radius(part), palette::kIvory);
  for (float x : {16.f, 43.f}) painter.Line(tip + Vector2{x, 64}, tip + Vector2{x, 90}, 4, palette::kInk);
  painter.Box(around({-20, 140, 85, 24}, kOutline), 12, palette::kInk);
  painter.Box(around({-20, 140, 85, 24}, 0), 8, palette::kBrass, palette::kBrassLow);
}

static void DrawPointing(engine::Painter& painter, Rect r, engine::State) {
  DrawHandAt(painter, r.Center());
}

static void DrawRaised(engine::Painter& painter, Rect r, engine::State) {
  // The fingertip stands 26 away from the centre, so changing to DrawPressed moves it onto the
  // spot.
  DrawHandAt(painter, r.Center() + Vector2{0, 26});
}

static void DrawPressed(engine::Painter& painter, Rect r, engine::State) {
  // The rings come first and so lie under the hand.
  painter.Ring(r.Center(), 55, 16, palette::kBrassDeepest, palette::kBrassDeepest);
  painter.Ring(r.Center(), 52, 10, palette::kBrass, palette::kBrassLow);
  DrawHandAt(painter, r.Center());
}

HandHelper* MakeHand(engine::Parent screen) {
  auto* hand = engine::Make<HandHelper>(screen, {0, 0, 360, 360}, "hand");
  // The middle of the square is where DrawPointing and DrawPressed put the fingertip.
  hand->Owner()->SetPivot({0.5f, 0.5f});
  hand->_container = engine::Group(hand);
  auto pose = [&](engine::Recipe recipe, float degrees) {
    engine::Shape* shape = skin::Surface(hand->_container.get(), {}, recipe);
    // The hand lies over the thing to be tapped and must not catch the tap itself.
    shape->SetTakesTaps(false);
    shape->Owner()->SetLocalAngles({0, 0, degrees});
    shape->Owner()->SetActive(false);
    return shape->Owner();
  };
  hand->_standardPointer = pose(DrawPointing, 20);
  hand->_TapUp = pose(DrawRaised, 20);
  hand->_TapDown = pose(DrawPressed, 20);
  hand->_leftPointer = pose(DrawPointing, 90);
  hand->_rightPointer = pose(DrawPointing, -90);
  // The drawing already points upward, so 0 leaves it as it is and 180 turns it down.
  hand->_topPointer = pose(DrawPointing, 0);
  hand->_bottomPointer = pose(DrawPointing, 180);
  hand->_container->SetActive(false);
  return hand;
}
