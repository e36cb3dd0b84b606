/*
 * Draws a padlock on two stacked discs and makes it a named object without taps.
 */
#include "skin/blocks/lock_mark.hpp"

#include "engine/render/painter.hpp"
#include "skin/blocks/label.hpp"
#include "skin/palette.hpp"
#include "skin/symbols.hpp"

namespace skin {

static void DrawLockMark(engine::Painter& painter, engine::Rect r, engine::State) {
  painter.Disc(r.Center(), r.width / 2, palette::kBrassDark, palette::kBrassDeepest);
  // Being 3 smaller in radius, it leaves a dark rim: at a width of 60, 27 within 30.
  painter.Disc(r.Center(), r.width / 2 - 3, palette::kBrass, palette::kBrassLow);
  // The last colour fills the symbol's holes like the disc.
  symbol::Draw(painter, symbol::Locked, r.Center(), r.width * 0.54f, palette::kInkOnBrass,
               palette::kInkOnBrass, palette::kBrass);
}

engine::SceneObject* MakeLockMark(engine::Parent parent, const engine::Place& place) {
  Shape* mark = Surface(parent, place, DrawLockMark);
  mark->SetTakesTaps(false);
  mark->Owner()->SetName("lock");
  return mark->Owner();
}

}  // namespace skin
