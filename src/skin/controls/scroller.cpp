/*
 * Assembles a scroll view from a masked viewport, a content anchored to it and, if vertical, a
 * thin bar. The content's length along the axis can be changed later with SetContentLength, which
 * reads the axis back from the view. The bar draws itself from its Part and HandleSize and takes
 * taps only while the handle is shorter than the bar.
 */
#include "skin/controls/scroller.hpp"

#include "engine/controls/scrollbar.hpp"
#include "engine/render/painter.hpp"
#include "engine/ui/mask.hpp"
#include "skin/palette.hpp"

namespace skin {

using namespace engine;

namespace {

class ThinBar : public Scrollbar {
 public:
  bool TakesTapAt(Vector2) override { return HandleSize() < 1; }

  void OnDraw(Painter& painter, Rect own) override {
    if (HandleSize() >= 1) return;
    constexpr float kWidth = 8, kShortest = 56;
    float length = std::max(own.height * HandleSize(), kShortest);
    Color color = palette::kMist;
    color.a = 0.35f;
    // Part 1 is the top and part 0 the bottom. With a height of 1000 and a handle size of 0.25,
    // the length is 250 and y goes from 0 to 750.
    painter.Box({(own.width - kWidth) / 2, (1 - Part()) * (own.height - length), kWidth, length}, kWidth / 2,
                color);
  }

 private:
  // Keeps what was last shown, so that Change can tell whether the bar looks different now.
  void Show() override { Change(_shown, Vector2{Part(), HandleSize()}); }
  Vector2 _shown;
};

}  // namespace

static Scrollbar* MakeThinBar(Parent view) {
  auto* bar = Make<ThinBar>(view, {}, "scrollbar");
  bar->_direction = Direction::BottomToTop;
  bar->Owner()->SetAnchors({1, 0}, {1, 1});
  bar->Owner()->SetOffsets({-24, 8}, {0, -8});
  return bar;
}

ScrollView* MakeScrollView(Parent parent, const Place& place, float length, Axis axis) {
  auto* view = Make<ScrollView>(parent, place, "list");
  bool vertical = axis == Axis::Vertical;
  view->_vertical = vertical;
  view->_horizontal = !vertical;
  auto* mask = Make<Mask>(view, {}, "viewport");
  mask->_margin = vertical ? Vector2{32, 0} : Vector2{0, 32};
  view->_viewport = mask->Owner();

  SceneObject* content = mask->Owner()->AddChild("content");
  // The content stretches across the axis and is pinned to the start along it, so its size delta
  // is its whole length one way and 0 the other.
  content->SetAnchors({0, vertical ? 1.f : 0.f}, {vertical ? 1.f : 0.f, 1});
  content->SetPivot({0, 1});
  view->_content = content;
  // Needs _content and _vertical, both set above.
  SetContentLength(view, length);
  if (vertical) view->_verticalBar = MakeThinBar(view);
  return view;
}

void SetContentLength(ScrollView* view, float length) {
  view->_content->SetSizeDelta(view->_vertical ? Vector2{0, length} : Vector2{length, 0});
}

}  // namespace skin
