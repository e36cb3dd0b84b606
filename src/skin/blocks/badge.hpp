#pragma once
#include "engine/ui/graphic.hpp"

namespace skin {

// How many things are new: a coral pill at the upper right of what it belongs to. Nothing at zero.
class Badge : public engine::Graphic {
 public:
  Badge() { _takesTaps = false; }
  ~Badge() override;
  void SetCount(int count) { Change(_count, count); }
  int Count() const { return _count; }
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  int _count = 0;
};
Badge* AddBadge(engine::Component* roundButton, int count = 0);

}  // namespace skin
