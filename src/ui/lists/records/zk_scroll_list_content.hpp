#pragma once
#include "engine/base/color.hpp"
#include "engine/object/component.hpp"

// A line along the edge of its object.
class Outline : public engine::Component {
 public:
  // set in the scene
  engine::Color color;
  float thickness = 2, radius = 0;

  void OnDraw(engine::Painter& painter, engine::Rect own) override;
};

// On the content of a list: switches the outlines of all its items, also of those that come or come back
// later.
class ZKScrollListContent : public engine::Component {
 public:
  bool outlineEnabled = true;

  void enableOutline(bool _enable);
  void OnLayout() override;

 private:
  void SwitchOutlines();
};
