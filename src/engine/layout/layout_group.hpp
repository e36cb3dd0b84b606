#pragma once
#include <vector>

#include "engine/layout/layout_element.hpp"

namespace engine {

struct Padding {
  float left = 0, top = 0, right = 0, bottom = 0;
  bool operator==(const Padding&) const = default;
};

// Puts an object's active children in order. A child keeps its size unless a LayoutElement gives it another;
// one that reaches from edge to edge goes on doing so.
class LayoutGroup : public Component, public IPreferredSize {
 public:
  ~LayoutGroup() override;
  Padding GetPadding() const { return _padding; }
  void SetPadding(Padding padding) { Change(_padding, padding); }
  void SetSpacing(float spacing) { Change(_spacing, spacing); }
  // Where the children are when there is more room than they need: 0 0 top left, 1 1 bottom right.
  Vector2 Alignment() const { return _alignment; }
  void SetAlignment(Vector2 alignment) { Change(_alignment, alignment); }

 protected:
  std::vector<SceneObject*> Arranged() const;
  Vector2 Room() const;  // within the padding
  // From the top left corner within the padding, Y down.
  struct Fills {
    bool width = false, height = false;
  };
  void Put(SceneObject* child, Vector2 at, Vector2 size, Fills fills) const;

  Padding _padding;
  float _spacing = 0;
  Vector2 _alignment;
};

// Side by side, or one below the other.
class LineLayout : public LayoutGroup {
 public:
  ~LineLayout() override;
  void OnLayout() override;
  float PreferredWidth() const override;
  float PreferredHeight(float width) const override;

 protected:
  explicit LineLayout(bool vertical) : _vertical(vertical) {}

 private:
  float Along(Vector2 v) const { return _vertical ? v.y : v.x; }
  float Across(Vector2 v) const { return _vertical ? v.x : v.y; }
  Vector2 Turned(float along, float across) const;
  bool FillsAcross(const SceneObject* child) const;
  Vector2 Needed() const;  // without the padding
  bool _vertical;
};

class HorizontalLayout : public LineLayout {
 public:
  HorizontalLayout() : LineLayout(false) {}
  ~HorizontalLayout() override;
};

class VerticalLayout : public LineLayout {
 public:
  VerticalLayout() : LineLayout(true) {}
  ~VerticalLayout() override;
};

// Equal cells, row by row.
class GridLayout : public LayoutGroup {
 public:
  ~GridLayout() override;
  void SetCell(Vector2 size) { Change(_cell, size); }
  void SetColumns(int columns) { Change(_columns, columns); }  // 0: as many as there is room for

  void OnLayout() override;
  float PreferredWidth() const override;
  float PreferredHeight(float width) const override;

 private:
  int ColumnsIn(float width) const;
  Vector2 _cell{100, 100};
  int _columns = 0;
};

}  // namespace engine
