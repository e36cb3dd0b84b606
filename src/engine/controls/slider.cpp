#include "engine/controls/slider.hpp"

#include <algorithm>
#include <cmath>

#include "engine/object/scene_object.hpp"
#include "engine/ui/pointer_event.hpp"

namespace engine {

Slider::~Slider() = default;

void Slider::SetValue(float value) {
  if (Store(value)) _changed(_value);
}

void Slider::SetValueSilently(float value) {
  Store(value);
}

bool Slider::Store(float value) {
  if (std::isnan(value)) return false;
  value = std::clamp(value, _least, std::max(_least, _most));
  bool differs = value != _value;
  _value = value;
  Show();
  return differs;
}

float Slider::Part() const {
  return _most > _least ? std::clamp((_value - _least) / (_most - _least), 0.f, 1.f) : 0;
}

// Along the way of the handle's middle.
float Slider::PartAt(Vector2 position) const {
  Rect track = Owner()->LocalRect();
  float at = Along(Owner()->LocalToWorld().Inverse()(position) - Vector2{track.x, track.y});
  float handle = HandlePart() * Along(track.Size()), way = Along(track.Size()) - handle;
  return way > 0 ? (at - handle / 2) / way : 0;
}

void Slider::OnPress(const PointerEvent& event) {
  if (!_interactable) return;
  bool onHandle = _handle && _handle->LocalRect().Contains(_handle->LocalToWorld().Inverse()(event.position));
  _grip = onHandle ? PartAt(event.position) - Part() : 0;
  if (!onHandle) MoveTo(event.position);
}

void Slider::OnDrag(const PointerEvent& event) {
  if (_interactable) MoveTo(event.position);
}

void Slider::MoveTo(Vector2 position) {
  SetValue(_least + (PartAt(position) - _grip) * (_most - _least));
}

void Slider::Show() {
  if (_handle) Span(_handle.get(), Part(), Part());
  if (_fill) Span(_fill.get(), 0, Part());
}

void Slider::Span(SceneObject* object, float from, float to) const {
  Vector2 min = object->AnchorMin(), max = object->AnchorMax();
  Vector2 size = object->SizeDelta(), position = object->AnchoredPosition();
  bool horizontal = _direction == Direction::LeftToRight;
  (horizontal ? min.x : min.y) = from;
  (horizontal ? max.x : max.y) = to;
  (horizontal ? position.x : position.y) = 0;
  if (from != to || HandlePart() > 0) (horizontal ? size.x : size.y) = 0;
  object->SetAnchors(min, max);
  object->SetSizeDelta(size);
  object->SetAnchoredPosition(position);
}

}  // namespace engine
