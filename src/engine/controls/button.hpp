#pragma once
#include <optional>

#include "engine/base/color.hpp"
#include "engine/names.hpp"
#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"

namespace engine {

class Button : public Component {
 public:
  ~Button() override;
  // ---- set by the scene
  Ref<Shape> _face;
  Ref<SceneObject> _content;  // goes down with the face, and comes up again
  float _depth = 0;
  Ref<Text> _label;
  // Of the label while the button is disabled, and of its shadow.
  std::optional<Color> _disabledInk;
  Color _disabledShadow{0, 0, 0, 0};
  Event<> _clicked;  // for good

  Event<>& Clicked() {
    return _listeners;
  }  // added and taken back while the screen runs; called after _clicked
  bool IsInteractable() const { return _interactable; }
  void SetInteractable(bool interactable);
  void Click();  // as a tap does

  void OnDisable() override;
  void OnPress(const PointerEvent&) override;
  void OnRelease(const PointerEvent&) override;
  void OnClick(const PointerEvent&) override { Click(); }

 private:
  void SetDown(bool down);
  Routine Move();
  void SetPressed(float pressed);
  void Show();
  Event<> _listeners;
  bool _interactable = true, _down = false;
  float _pressed = 0;  // 0 to 1, on the way to where it is held
  RoutineHandle _moving;
  Vector2 _contentUp;
  std::optional<Color> _ink;  // the label's own, while it shows the other one
  Color _shadow;
};

}  // namespace engine
