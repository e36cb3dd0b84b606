#pragma once
#include "engine/routine/event.hpp"
#include "engine/ui/graphic.hpp"

namespace engine {

class Scrollbar;

// A viewport with a larger content behind it, moved by finger or wheel, also between its rows.
class ScrollView : public Graphic {
 public:
  enum class Movement { Elastic, Clamped };

  ~ScrollView() override;
  // ---- set by the scene
  Ref<SceneObject> _viewport;
  Ref<SceneObject> _content;  // a child of the viewport
  bool _horizontal = false, _vertical = true;
  Movement _movement = Movement::Elastic;
  Ref<Scrollbar> _horizontalBar, _verticalBar;  // follow the content, and move it

  Event<Vector2> _changed;  // with the normalised position
  // 0 0 shows the bottom left of the content, 1 1 its top right. It may leave 0..1.
  Vector2 NormalizedPosition() const;
  void SetNormalizedPosition(Vector2 position);
  Vector2 Velocity() const { return _velocity; }  // of the content, units a second, Y up
  void SetVelocity(Vector2 velocity);
  bool Follows(Vector2 direction) const;  // a drag that way
  bool IsRolling() const;                 // fast enough that a touch means to stop it

  void OnFirstFrame() override;
  void OnDisable() override;
  void OnLayout() override;
  void OnBeginDrag(const PointerEvent&) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent&) override;
  void OnScroll(const PointerEvent& event) override;

 private:
  Vector2 Hidden() const;  // how much larger the content is than the viewport
  Vector2 Shift() const;   // of the content's top left corner from the viewport's, Y up
  Vector2 Limited(Vector2 shift) const;
  Vector2 Stretched(Vector2 shift) const;  // as far as the elastic lets it
  Vector2 Free(Vector2 v) const { return {_horizontal ? v.x : 0, _vertical ? v.y : 0}; }
  void MoveTo(Vector2 shift);
  void ShowBars();
  void MoveWithBars(float);
  void Touched(SceneObject* object);
  void KeepMoving();
  Routine Move();
  bool Glide(float seconds);

  RoutineHandle _moving;  // only while there is something to move
  Vector2 _velocity;
  Vector2 _pulled;  // where the finger holds the content, without the elastic
  Vector2 _seen;    // the shift in the last frame of a drag
  bool _dragging = false;
};

}  // namespace engine
