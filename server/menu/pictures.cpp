#include "engine/render/paint_picture.hpp"
#include "server/menu/menu.hpp"
#include "skin/scenery.hpp"

namespace server {

using engine::Painter;
using engine::Rect;

static void DrawMenuPicture(Painter& painter, Rect r, int id, const Value&) {
  scenery::DrawPortrait(painter, r, id, Pick(U"✦\U0001F3C6\U0001F6CD⚔", id), 0.7f * r.height / r.width, 0.5f);
}

void AddMenuPictures(Features& features) {
  features.pictures.Add("menus", {508, 254, DrawMenuPicture});
}

}  // namespace server
