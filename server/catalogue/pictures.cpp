/*
 * Registers the catalogue's pictures under their names, each with a width, a height and a function
 * that paints it from an id. The small static functions adapt the hero portraits and the card
 * symbols to the one signature the registry takes. Only effects and groups look into the data; the
 * others need nothing but the id.
 */
#include "engine/render/paint_picture.hpp"
#include "server/catalogue/catalogue.hpp"
#include "server/catalogue/heroes/heroes.hpp"
#include "server/world/feature.hpp"
#include "skin/cards/card_parts.hpp"
#include "skin/palette.hpp"
#include "skin/symbols.hpp"

namespace server {

using engine::Painter;
using engine::Rect;

static void DrawBigCard(Painter& painter, Rect r, int id, const Value&) {
  DrawHeroOnBigCard(painter, r, id);
}

static void DrawSmallCard(Painter& painter, Rect r, int id, const Value&) {
  DrawHero(painter, r, id);
}

static void DrawFace(Painter& painter, Rect r, int id, const Value&) {
  DrawHeroFace(painter, r, id);
}

static void DrawSeal(Painter& painter, Rect r, int id, const Value&) {
  skin::card::DrawSealIcon(painter, r.Center(), r.width * 0.94f, id % 10);
}

static void DrawEffect(Painter& painter, Rect r, int id, const Value& data) {
  char32_t sign = 0;
  // The whole list is walked, so the last effect with this id decides. Without a match, or when
  // its slug has no symbol, sign stays 0 and a star is painted.
  for (size_t i = 0; i < data["effects"].Size(); ++i)
    if (const Value& effect = data["effects"][i]; effect["id"] == Value(id))
      sign = skin::card::EffectSymbol(effect["slug"].AsText());
  painter.Icon(sign ? sign : symbol::Star, r.Center(), r.width * 0.9f, palette::kIcon, palette::kIconLow);
}

static bool HasId(const Value& list, int id) {
  for (size_t i = 0; i < list.Size(); ++i)
    if (list[i]["id"] == Value(id)) return true;
  return false;
}

static void DrawGroup(Painter& painter, Rect r, int id, const Value& data) {
  using enum skin::card::Group;
  // The id alone does not tell the kind of group. Classes are searched before races, and an id
  // found in neither is painted as a guild.
  skin::card::Group group = HasId(data["classes"], id) ? Class : HasId(data["races"], id) ? Race : Guild;
  skin::card::DrawGroup(painter, r.Center(), r.width * 0.88f, group, id);
}

void AddCataloguePictures(Features& features) {
  features.pictures.Add("cards_bg", {640, 896, DrawBigCard});
  features.pictures.Add("cards", {320, 448, DrawBigCard});
  features.pictures.Add("big_normals", {320, 448, DrawBigCard});
  features.pictures.Add("shibi_bg", {188, 264, DrawSmallCard});
  features.pictures.Add("shibi", {235, 329, DrawSmallCard});
  features.pictures.Add("shibis", {235, 329, DrawSmallCard});
  features.pictures.Add("heroes", {192, 192, DrawFace});
  features.pictures.Add("maquette", {240, 240, DrawSeal, false});
  features.pictures.Add("capacites", {96, 96, DrawEffect, false});
  features.pictures.Add("aggregats", {240, 240, DrawGroup, false});
}

}  // namespace server
