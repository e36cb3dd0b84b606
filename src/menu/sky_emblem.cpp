#include "menu/sky_emblem.hpp"

#include "skin/blocks/icon.hpp"
#include "skin/blocks/rays.hpp"
#include "skin/look.hpp"
#include "skin/palette.hpp"

namespace zolvek::ui {

skin::Icon* AddSkyEmblem(engine::Parent page, char32_t symbol) {
  engine::SceneObject* emblem = engine::Group(page, {90, 90, 900, 900, engine::Center | engine::Middle});
  emblem->SetSiblingIndex(0);
  skin::MakeRays(emblem, {0, 0, 900, 900});
  skin::Surface(emblem, {300, 300, 300, 300}, look::Medal);
  auto* icon = engine::Make<skin::Icon>(emblem, {375, 375, 150, 150});
  icon->SetSymbol(symbol);
  icon->SetColors(palette::kIcon, palette::kIconLow);
  return icon;
}

}  // namespace zolvek::ui
