#pragma once
#include <optional>
#include <string_view>

#include "engine/text/text_layout.hpp"
#include "engine/ui/graphic.hpp"

namespace engine {

// What an immediate panel lays out anew each time it is drawn or tapped. Rectangles are canvas units from the
// panel's top left corner, Y down; what comes later lies over what came before.
class ImmediateGui {
 public:
  Vector2 Size() const { return _size; }
  void Label(Rect r, std::string_view text, const TextStyle& style = {});
  bool Button(Rect r, std::string_view caption);  // whether this tap is meant for it
  Rect Window(Rect r, std::string_view title);    // the room inside

 private:
  friend class ImmediatePanel;
  bool Place(Rect r);

  Vector2 _size;
  Painter* _painter = nullptr;  // null while it is about a tap
  std::optional<Vector2> _tap;
  int _count = 0, _topmost = 0, _tapped = 0;  // numbers of buttons and windows, from 1
};

// Draws whatever OnGui lays out. It takes taps only where there is a button or a window. Call Changed() when
// it has something new to show.
class ImmediatePanel : public Graphic {
 public:
  virtual void OnGui(ImmediateGui& gui) = 0;

  void OnDraw(Painter& painter, Rect own) override;
  void OnClick(const PointerEvent& event) override;
  bool TakesTapAt(Vector2 position) override { return _takesTaps && FindTapped(position) != 0; }

 private:
  ImmediateGui GuiFor(Vector2 position) const;
  int FindTapped(Vector2 position);
};

}  // namespace engine
