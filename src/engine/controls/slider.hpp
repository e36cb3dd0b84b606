#pragma once
#include "engine/routine/event.hpp"
#include "engine/ui/graphic.hpp"

namespace engine {

enum class Direction : uint8_t { LeftToRight, BottomToTop };

// A value that the player drags along a track: the slider's own rectangle.
class Slider : public Graphic {
 public:
  ~Slider() override;
  // ---- set by the scene
  Direction _direction = Direction::LeftToRight;
  Ref<SceneObject> _handle;  // moves along the track
  Ref<SceneObject> _fill;    // reaches from the start to the value
  float _least = 0, _most = 1;

  Event<float> _changed;
  float Value() const { return _value; }
  void SetValue(float value);
  void SetValueSilently(float value);
  bool IsInteractable() const { return _interactable; }
  void SetInteractable(bool interactable) { _interactable = interactable; }

  void OnFirstFrame() override { Show(); }
  void OnPress(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;

 protected:
  virtual void Show();
  virtual float HandlePart() const { return 0; }  // of the track's length
  float Along(Vector2 v) const { return _direction == Direction::LeftToRight ? v.x : v.y; }
  void Span(SceneObject* object, float from, float to) const;  // parts of the track
  float Part() const;                                          // where the value is, 0 to 1

 private:
  float PartAt(Vector2 position) const;
  void MoveTo(Vector2 position);
  bool Store(float value);
  float _value = 0, _grip = 0;  // from the middle of the handle to where it was taken
  bool _interactable = true;
};

}  // namespace engine
