#include "server/menu/menu.hpp"
#include "skin/scenery.hpp"

namespace server {

using engine::Painter;
using engine::Rect;

// What lies behind a card's page, by its guild.
static void DrawMenuPicture(Painter& painter, Rect r, int id, const Value&) {
  scenery::DrawPortrait(painter, r, id, U' ');
}

void AddMenuPictures(Features& features) {
  features.pictures.Add("menus", {540, 960, DrawMenuPicture});
}

}  // namespace server
