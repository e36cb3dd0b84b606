#pragma once
#include <optional>

#include "engine/ui/build.hpp"

// The hand that shows where to touch. Its object stands at the fingertip. A new animation replaces the one
// that runs; after its end the hand stays where it is.
class HandHelper : public engine::Component {
 public:
  // A point of the world, or the middle of an object, which is followed for as long as it exists.
  class Spot {
   public:
    Spot(engine::Vector2 point) : _point(point) {}
    Spot(engine::SceneObject* object, engine::Vector2 offset = {}) : _object(object), _offset(offset) {
      Read();
    }
    engine::Vector2 Read();

   private:
    engine::Ref<engine::SceneObject> _object;
    engine::Vector2 _point, _offset;
  };

  // All times are in seconds.
  struct Pace {
    float duration = 0, startDuration = 0, endDuration = 0, durationBetweenLoops = 0;
    bool loop = false;
  };

  // set in the scene
  engine::Ref<engine::SceneObject> _container, _standardPointer, _TapUp, _TapDown, _leftPointer,
      _rightPointer, _topPointer, _bottomPointer;

  void SetPointer(engine::SceneObject* pointer);
  void SetStandardPointer() { SetPointer(_standardPointer.get()); }
  void SetTapUp() { SetPointer(_TapUp.get()); }
  void SetTapDown() { SetPointer(_TapDown.get()); }
  void SetLeftPointer() { SetPointer(_leftPointer.get()); }
  void SetRightPointer() { SetPointer(_rightPointer.get()); }
  void SetTopPointer() { SetPointer(_topPointer.get()); }
  void SetBottomPointer() { SetPointer(_bottomPointer.get()); }

  void Show() { _container->SetActive(true); }
  void Hide();
  bool IsShown() const { return _container->IsActiveInTree(); }
  void StopCurrentAnimation() { _currentAnimation.Stop(); }
  bool IsDone() const { return !_currentAnimation.Running(); }

  engine::RoutineHandle StartAnimation(engine::Routine routine);
  engine::RoutineHandle AnimateClickAtPosition(Spot position, float startDuration, float endDuration,
                                               bool loop);
  engine::RoutineHandle AnimateMoveLinear(Spot startPosition, Spot endPosition, Pace pace);
  engine::RoutineHandle AnimatePointPosition(Spot startPosition, Spot endPosition, Pace pace);  // and back

  // The same, not yet started.
  engine::Routine RoutineClickAtPosition(Spot position, float startDuration, float endDuration, bool loop);
  engine::Routine RoutineMoveLinear(Spot startPosition, Spot endPosition, Pace pace);
  engine::Routine RoutinePointPosition(Spot startPosition, Spot endPosition, Pace pace);

  void OnCreate() override { SetStandardPointer(); }

 private:
  engine::Routine Move(Spot start, Spot end, Pace pace, bool comesBack);
  engine::Routine Hold(Spot position, float duration);
  engine::Routine Slide(Spot start, Spot end, float duration);
  void PlaceAt(engine::Vector2 point) { Owner()->SetPosition({point.x, point.y, 0}); }

  engine::Ref<engine::SceneObject> _currentPointer;
  engine::RoutineHandle _currentAnimation;
};

HandHelper* MakeHand(engine::Parent screen);  // hidden
