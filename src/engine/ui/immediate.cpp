#include "engine/ui/immediate.hpp"

#include "engine/object/scene_object.hpp"
#include "engine/ui/pointer_event.hpp"

namespace engine {

static constexpr float kTitle = 60, kMargin = 20;

// Whether it is what the tap is meant for.
bool ImmediateGui::Place(Rect r) {
  ++_count;
  if (_tap && r.Contains(*_tap)) _topmost = _count;
  return _count == _tapped;
}

void ImmediateGui::Label(Rect r, std::string_view text, const TextStyle& style) {
  if (!_painter) return;
  DrawText(*_painter, LayOutText(text, style, {.width = r.width, .wrap = true}), {r.x, r.y}, style.color);
}

bool ImmediateGui::Button(Rect r, std::string_view caption) {
  bool tapped = Place(r);
  if (!_painter) return tapped;
  _painter->Box(r, 10, Rgb(0x4A5568));
  TextLayout text = LayOutText(caption, {}, {.width = r.width, .align = Align::Center});
  DrawText(*_painter, text, {r.x, r.y + (r.height - text.height) / 2}, Color());
  return false;
}

Rect ImmediateGui::Window(Rect r, std::string_view title) {
  Place(r);
  if (_painter) _painter->Box(r, 14, Rgb(0x1A202C, 92));
  Label({r.x + kMargin, r.y + kMargin / 2, r.width - 2 * kMargin, kTitle}, title);
  return {r.x + kMargin, r.y + kTitle, r.width - 2 * kMargin, r.height - kTitle - kMargin};
}

void ImmediatePanel::OnDraw(Painter& painter, Rect own) {
  ImmediateGui gui;
  gui._size = own.Size();
  gui._painter = &painter;
  OnGui(gui);
}

ImmediateGui ImmediatePanel::GuiFor(Vector2 position) const {
  Vector2 local = Owner()->LocalToWorld().Inverse()(position);
  Rect own = Owner()->LocalRect();
  ImmediateGui gui;
  gui._size = own.Size();
  gui._tap = Vector2{local.x - own.x, own.Top() - local.y};
  return gui;
}

int ImmediatePanel::FindTapped(Vector2 position) {
  ImmediateGui gui = GuiFor(position);
  OnGui(gui);
  return gui._topmost;
}

void ImmediatePanel::OnClick(const PointerEvent& event) {
  ImmediateGui gui = GuiFor(event.position);
  gui._tapped = FindTapped(event.position);
  OnGui(gui);
  Changed();
}

}  // namespace engine
