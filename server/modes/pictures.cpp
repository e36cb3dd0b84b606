#include "engine/render/paint_picture.hpp"
#include "server/modes/modes.hpp"
#include "skin/palette.hpp"
#include "skin/scenery.hpp"
#include "skin/symbols.hpp"

namespace server {

using engine::Painter;
using engine::Rect;
using engine::Rgb;

// The league's number is followed by 00, by 01 when it shines, or by 02 when it isn't reached.
static void DrawLeague(Painter& painter, Rect r, int number, const Value&) {
  int league = number / 100, state = number % 100;
  painter.grey = state == 2;
  if (state == 1) painter.Glow(r.Center(), r.width * 0.5f, Rgb(0xFFE9A8, 90));
  const scenery::Mood& mood = scenery::MoodOf(league);
  painter.Disc(r.Center(), r.width * 0.42f, palette::kBrass, palette::kBrassDark);
  painter.Disc(r.Center(), r.width * 0.37f, Rgb(mood.middle), Rgb(mood.nearHill));
  painter.Icon(symbol::League, r.Center(), r.width * 0.4f, palette::kBrass, palette::kBrassLow);
}

void AddModesPictures(Features& features) {
  features.pictures.Add("leagues", {200, 200, DrawLeague, false});
}

}  // namespace server
