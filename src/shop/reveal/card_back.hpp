#pragma once
#include "engine/ui/shape.hpp"

namespace zolvek::ui::popupCardKeep {

// A card that lies face down in the light of its colour. It comes out of the glare, trembles more and more,
// and turns until only its edge is seen.
class CardBack final : public engine::Graphic {
 public:
  CardBack() { _takesTaps = false; }
  engine::Routine Turn(float seconds);
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  float _time = 0, _seconds = 1;
};

}  // namespace zolvek::ui::popupCardKeep
