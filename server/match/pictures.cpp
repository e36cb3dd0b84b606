#include "engine/render/paint_picture.hpp"
#include "server/match/match.hpp"
#include "skin/scenery.hpp"
#include "skin/symbols.hpp"

namespace server {

using engine::Painter;
using engine::Rect;

static void DrawLoadingScreen(Painter& painter, Rect r, int id, const Value&) {
  scenery::DrawPortrait(painter, r, id, symbol::Fight, 0.6f, 0.4f);
}

void AddMatchPictures(Features& features) {
  features.pictures.Add("loadingCombat", {270, 480, DrawLoadingScreen});
}

}  // namespace server
