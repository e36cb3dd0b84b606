#pragma once
#include "skin/blocks/label.hpp"

namespace skin {

// Felt panels as wide as a page, one below the other.
class PanelColumn {
 public:
  PanelColumn(Parent page, float top) : _page(page), _next(top) {}

  // Under a title its contents begin at y 96.
  engine::SceneObject* Add(float height, const Words& title = {});
  float End() const { return _next; }

 private:
  Parent _page;
  float _next;
};

}  // namespace skin
