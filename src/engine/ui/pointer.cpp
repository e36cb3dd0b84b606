#include "engine/ui/pointer.hpp"

#include "engine/object/engine.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/graphic.hpp"
#include "engine/ui/mask.hpp"
#include "engine/ui/pointer_event.hpp"

namespace engine {

static constexpr float kDragStart = 16;  // a finger that moves less than this taps

static SceneObject* FindTappedIn(SceneObject* object, Vector2 position) {
  if (!object->IsActiveInTree()) return nullptr;
  bool inside = object->LocalRect().Contains(object->LocalToWorld().Inverse()(position));
  bool takesTaps = false;
  for (auto& component : object->Components()) {
    if (!component->IsRunning()) continue;
    if (auto* graphic = dynamic_cast<Graphic*>(component.get()))
      takesTaps = takesTaps || graphic->TakesTaps();
    else if (auto* group = dynamic_cast<CanvasGroup*>(component.get()); group && !group->TakesTaps())
      return nullptr;
    else if (!inside && dynamic_cast<Mask*>(component.get()))
      return nullptr;
  }
  auto& children = object->Children();
  for (size_t i = children.size(); i-- > 0;)
    if (SceneObject* found = FindTappedIn(children[i], position)) return found;
  return inside && takesTaps ? object : nullptr;
}

SceneObject* FindTapped(Vector2 position) {
  auto roots = Engine::Current().DrawOrder();
  for (size_t i = roots.size(); i-- > 0;)
    if (SceneObject* found = FindTappedIn(roots[i], position)) return found;
  return nullptr;
}

bool IsWithin(const SceneObject* object, const SceneObject* ancestor) {
  while (object && object != ancestor) object = object->Parent();
  return object != nullptr;
}

static Component* FindHandler(SceneObject* object, Overrides what) {
  for (; object; object = object->Parent())
    for (auto& component : object->Components())
      if (component->Handles(what)) return component.get();
  return nullptr;
}

// What was hidden or destroyed meanwhile gets no more events.
static void Send(const Ref<Component>& to, void (Component::*callback)(const PointerEvent&),
                 const PointerEvent& event) {
  if (to && to->IsRunning()) Guard("pointer event", [&] { ((*to).*callback)(event); });
}

void Pointer::Press(Vector2 position) {
  if (_down) Cancel();
  SceneObject* tapped = FindTapped(position);
  _down = true;
  _start = _last = position;
  _pressed = FindHandler(tapped, Overrides::Click);
  _draggable = FindHandler(tapped, Overrides::Drag);
  Engine::Current().GetInput()._touched(tapped);
  Send(_pressed, &Component::OnPress, {position, {}});
}

void Pointer::Move(Vector2 position) {
  if (!_down) return;
  if (!_dragging) {
    if (!_draggable || (position - _start).Length() < kDragStart) return;
    _dragging = true;
    if (_pressed != _draggable) EndPress(position);
    Send(_draggable, &Component::OnBeginDrag, {_start, {}});
  }
  Send(_draggable, &Component::OnDrag, {position, position - _last});
  _last = position;
}

void Pointer::Release(Vector2 position) {
  if (!_down) return;
  Move(position);
  bool dragged = std::exchange(_dragging, false);
  _down = false;
  if (dragged) Send(_draggable, &Component::OnEndDrag, {position, {}});
  Ref<Component> pressed = _pressed;
  EndPress(position);
  if (!dragged && pressed && FindHandler(FindTapped(position), Overrides::Click) == pressed.get())
    Send(pressed, &Component::OnClick, {position, {}});
}

void Pointer::Cancel() {
  if (std::exchange(_dragging, false)) Send(_draggable, &Component::OnEndDrag, {_last, {}});
  EndPress(_last);
  _down = false;
}

void Pointer::EndPress(Vector2 position) {
  Ref<Component> pressed = std::exchange(_pressed, nullptr);
  Send(pressed, &Component::OnRelease, {position, {}});
}

void Pointer::Scroll(Vector2 position, Vector2 steps) {
  Send(FindHandler(FindTapped(position), Overrides::Scroll), &Component::OnScroll, {position, steps});
}

}  // namespace engine
