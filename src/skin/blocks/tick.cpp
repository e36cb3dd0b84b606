/*
 * Draws a white tick over the shared green disc and makes it a named shape without taps.
 */
#include "skin/blocks/tick.hpp"

#include "skin/palette.hpp"
#include "skin/symbols.hpp"

namespace skin {

static void DrawTickOnDisc(engine::Painter& painter, engine::Rect r, engine::State state) {
  look::GreenDisc(painter, r, state);
  // On a disc 100 wide the tick gets 54.
  painter.Icon(symbol::Yes, r.Center(), r.width * 0.54f, palette::kWhite);
}

Shape* MakeTick(Parent parent, const Place& square) {
  Shape* tick = Surface(parent, square, DrawTickOnDisc);
  tick->Owner()->SetName("tick");
  tick->SetTakesTaps(false);
  return tick;
}

}  // namespace skin
