/*
 * Sizes or places one rectangle by its parent, by fixed numbers or by the length of a text. The
 * two Fixed...Size classes remember the size they last set and take the aspect ratio from it. The
 * followers share their setup and checks in ParentFollower and differ only in Follow. The text
 * height isn't part of layout and changes only when UpdateSizeFromContent is called.
 */
#include "ui/widgets/layout.hpp"

#include <algorithm>

#include "engine/base/unicode.hpp"
#include "engine/ui/text.hpp"

namespace zolvek::extension::runtime::ui::layout {

using engine::Vector2;

namespace {

// The side that is set, and the one that follows it.
struct Sides {
  // Pointers to members let one piece of code handle width first or height first.
  float Vector2::*leading;
  float Vector2::*following;
};
constexpr Sides kByWidth{&Vector2::x, &Vector2::y}, kByHeight{&Vector2::y, &Vector2::x};

}  // namespace

void FixedParentSize::OnLayout() {
  if (!_toChange || !_parent) return;
  Vector2 size = _toChange->SizeDelta(), parent = _parent->SizeDelta();
  // The first pass takes the size from the scene as the ratio to keep.
  if (_current == Vector2{}) _current = size;
  bool horizontal = _priority == Priority::HORIZONTAL;
  auto [leading, following] = horizontal ? kByWidth : kByHeight;
  range::FloatRange limits = horizontal ? _minMaxWidth : _minMaxHeight;
  float room = parent.*leading - (horizontal ? _offsetWidth : _offsetHeight);
  // With the defaults, a parent 200 wide gives 195, and one 300 wide gives 295, cut to 230. Min is
  // applied last, so it wins over Max.
  size.*leading = std::max(std::min(room, limits.Max), limits.Min);
  // A leading side of 0 has no ratio and would divide by zero, so the other side is left as it is.
  if (_keepAspectRatio && _current.*leading != 0) {
    size.*following = _current.*following * (size.*leading / _current.*leading);
    if (_clampWhenApplyHomotetie) size.*following = std::min(size.*following, parent.*following);
  }
  _toChange->SetSizeDelta(_current = size);
}

void FixedSize::OnCreate() {
  if (!_toChange) _toChange = Owner();
  OnLayout();
}

void FixedSize::OnLayout() {
  if (!_toChange) return;
  Vector2 size = _toChange->SizeDelta(), wanted{_width, _height};
  if (_current == Vector2{}) _current = size;
  // BOTH also lands on kByHeight, without effect, since the whole size is replaced below.
  auto [leading, following] = _priority == Priority::HORIZONTAL ? kByWidth : kByHeight;
  size.*leading = wanted.*leading;
  if (_priority == Priority::BOTH)
    size = wanted;
  else if (_keepAspectRatio && _current.*leading != 0)
    size.*following = _current.*following * (size.*leading / _current.*leading);
  _toChange->SetSizeDelta(_current = size);
}

void ParentFollower::OnCreate() {
  // A missing rectangle to change replaces both, even if a parent was set.
  if (!_toChange || (!_parent && Owner()->Parent())) {
    _toChange = Owner();
    _parent = Owner()->Parent();
  }
  // An owner at the root has nothing to follow, and OnLayout then does nothing.
  if (!_parent) SetEnabled(false);
  OnLayout();
}

void ParentFollower::OnLayout() {
  if (_toChange && _parent) Follow();
}

void FixedWidthParentPercent::Follow() {
  // The percent is a fraction: 0.5 of a parent 400 wide gives 200.
  _toChange->SetSizeDelta({_widthPercent * _parent->Size().x, _toChange->SizeDelta().y});
}

void FixedPositionXParentPercent::Follow() {
  // Only a negative size delta counts, and it counts twice: a width of 1000 with a delta of -40
  // gives 920.
  float width = _parent->Size().x + 2 * std::min(_parent->SizeDelta().x, 0.f);
  engine::Vector3 position = _toChange->Position();
  _toChange->SetPosition({width * _xOffSet, position.y, position.z});
}

void FixedPositionYParentPercent::Follow() {
  engine::Vector3 position = _toChange->Position();
  _toChange->SetPosition({position.x, _parent->Size().y * _yOffSet, position.z});
}

void ChangeHeightFromTextContent::UpdateSizeFromContent() {
  if (!_text || !_toScale) return SetEnabled(false);
  float letters = float(engine::CountLetters(_text->GetText())) - _minMaxLetter.Minimum;
  float most = _minMaxLetter.Maximum - _minMaxLetter.Minimum;
  // The share of the letter range picks the height: 250 letters in 0 to 1000 give 0.25. An empty
  // range gives 0, which avoids a division by zero.
  _toScale->SetSizeDelta({_toScale->SizeDelta().x, _minMaxHeight.Evaluate(most != 0 ? letters / most : 0)});
}

}  // namespace zolvek::extension::runtime::ui::layout
