#include "engine/layout/layout_group.hpp"

#include <algorithm>

namespace engine {

LayoutGroup::~LayoutGroup() = default;
LineLayout::~LineLayout() = default;
HorizontalLayout::~HorizontalLayout() = default;
VerticalLayout::~VerticalLayout() = default;
GridLayout::~GridLayout() = default;

// ---- what all layouts share

std::vector<SceneObject*> LayoutGroup::Arranged() const {
  std::vector<SceneObject*> arranged;
  for (SceneObject* child : Owner()->Children()) {
    auto* element = child->Get<LayoutElement>();
    if (child->IsShown() && !(element && element->IsIgnored())) arranged.push_back(child);
  }
  return arranged;
}

Vector2 LayoutGroup::Room() const {
  return Owner()->Size() - Vector2{_padding.left + _padding.right, _padding.top + _padding.bottom};
}

void LayoutGroup::Put(SceneObject* child, Vector2 at, Vector2 size, Fills fills) const {
  float left = _padding.left + at.x, top = _padding.top + at.y;
  child->SetAnchors({0, fills.height ? 0.f : 1.f}, {fills.width ? 1.f : 0.f, 1});
  if (fills.width) size.x = -_padding.left - _padding.right;
  if (fills.height) size.y = -_padding.top - _padding.bottom;
  Vector2 bottomLeft{left, fills.height ? _padding.bottom : -top - size.y};
  child->SetSizeDelta(size);
  child->SetAnchoredPosition(bottomLeft + size * child->Pivot());
}

// ---- lines

Vector2 LineLayout::Turned(float along, float across) const {
  return _vertical ? Vector2{across, along} : Vector2{along, across};
}

bool LineLayout::FillsAcross(const SceneObject* child) const {
  return Across(child->AnchorMin()) < Across(child->AnchorMax());
}

static Vector2 SizeOf(const SceneObject* child) {
  Vector2 size = child->Size();
  if (auto* element = child->Get<LayoutElement>()) {
    if (element->Width() >= 0) size.x = element->Width();
    if (element->Height() >= 0) size.y = element->Height();
  }
  return size;
}

Vector2 LineLayout::Needed() const {
  auto children = Arranged();
  float along = _spacing * float(std::max<size_t>(children.size(), 1) - 1), across = 0;
  for (SceneObject* child : children) {
    along += Along(SizeOf(child));
    if (!FillsAcross(child)) across = std::max(across, Across(SizeOf(child)));
  }
  return Turned(along, across);
}

void LineLayout::OnLayout() {
  auto children = Arranged();
  float at = (Along(Room()) - Along(Needed())) * Along(_alignment);
  for (SceneObject* child : children) {
    float along = Along(SizeOf(child)), across = Across(SizeOf(child));
    bool fills = FillsAcross(child);
    float start = fills ? 0 : (Across(Room()) - across) * Across(_alignment);
    Put(child, Turned(at, start), Turned(along, across), {fills && _vertical, fills && !_vertical});
    at += along + _spacing;
  }
}

float LineLayout::PreferredWidth() const {
  return Needed().x + _padding.left + _padding.right;
}
float LineLayout::PreferredHeight(float) const {
  return Needed().y + _padding.top + _padding.bottom;
}

// ---- grids

int GridLayout::ColumnsIn(float width) const {
  if (_columns > 0) return _columns;
  return std::max(1, int((width + _spacing + 0.01f) / std::max(_cell.x + _spacing, 1.f)));
}

void GridLayout::OnLayout() {
  auto children = Arranged();
  int columns = ColumnsIn(Room().x), count = int(children.size());
  if (count == 0) return;
  int widest = std::min(columns, count), rows = (count + columns - 1) / columns;
  Vector2 step = _cell + Vector2{_spacing, _spacing};
  Vector2 needed{float(widest) * step.x - _spacing, float(rows) * step.y - _spacing};
  Vector2 start = (Room() - needed) * _alignment;
  for (int i = 0; i < count; ++i)
    Put(children[size_t(i)], start + step * Vector2{float(i % columns), float(i / columns)}, _cell, {});
}

float GridLayout::PreferredWidth() const {
  int count = int(Arranged().size()), columns = _columns > 0 ? std::min(_columns, count) : count;
  float cells = columns > 0 ? float(columns) * (_cell.x + _spacing) - _spacing : 0;
  return cells + _padding.left + _padding.right;
}

float GridLayout::PreferredHeight(float width) const {
  int count = int(Arranged().size()), columns = ColumnsIn(width - _padding.left - _padding.right);
  int rows = (count + columns - 1) / columns;
  float cells = rows > 0 ? float(rows) * (_cell.y + _spacing) - _spacing : 0;
  return cells + _padding.top + _padding.bottom;
}

}  // namespace engine
