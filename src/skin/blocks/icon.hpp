#pragma once
#include "engine/ui/build.hpp"
#include "engine/ui/graphic.hpp"
#include "skin/palette.hpp"
#include "skin/symbols.hpp"
#include "skin/words.hpp"

namespace skin {

// One of the symbols, as large as its rectangle allows.
class Icon : public engine::Graphic {
 public:
  ~Icon() override;
  void SetSymbol(char32_t symbol) { Change(_symbol, symbol); }
  void SetColors(engine::Color top, engine::Color bottom);   // the top one's opacity holds for all of it
  void SetHole(engine::Color hole) { Change(_hole, hole); }  // what shows through drawn symbols
  void SetShadow(engine::Color shadow, float down);
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  char32_t _symbol = 0;
  engine::Color _bottom, _hole = palette::Rgb(0x1F5961), _shadow{0, 0, 0, 0};
  float _shadowDown = 0;
};

// For the eye only: it takes no taps.
Icon* MakeIcon(engine::Parent parent, const engine::Place& place, char32_t symbol,
               engine::Color top = palette::kIcon, engine::Color bottom = palette::kIconLow);

// In place of the rows of an empty list: one line, under a symbol in a niche that reaches above the place.
engine::SceneObject* MakeEmptyNotice(engine::Parent parent, const engine::Place& place, char32_t symbol,
                                     const Words& words);

}  // namespace skin
