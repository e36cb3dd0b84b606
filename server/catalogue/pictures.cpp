#include "engine/render/paint_picture.hpp"
#include "server/catalogue/catalogue.hpp"
#include "server/world/feature.hpp"
#include "skin/cards/card_parts.hpp"
#include "skin/scenery.hpp"

namespace server {

using engine::Painter;
using engine::Rect;

static void DrawCard(Painter& painter, Rect r, int id, const Value& data) {
  int classId = int(data["characters"][CharacterOf(id)]["class"].Number().value_or(id));
  scenery::DrawPortrait(painter, r, id, card::GroupIcon(card::Group::Class, classId), 0.56f);
}

static void DrawSeal(Painter& painter, Rect r, int id, const Value&) {
  card::DrawSealIcon(painter, r.Center(), r.width * 0.94f, id % 10);
}

static bool HasId(const Value& list, int id) {
  for (size_t i = 0; i < list.Size(); ++i)
    if (list[i]["id"] == Value(id)) return true;
  return false;
}

static void DrawGroup(Painter& painter, Rect r, int id, const Value& data) {
  using enum card::Group;
  card::Group group = HasId(data["classes"], id) ? Class : HasId(data["races"], id) ? Race : Guild;
  card::DrawGroup(painter, r.Center(), r.width * 0.88f, group, id);
}

void AddCataloguePictures(Features& features) {
  features.pictures.Add("cards_bg", {320, 448, DrawCard});
  features.pictures.Add("cards", {320, 448, DrawCard});
  features.pictures.Add("big_normals", {320, 448, DrawCard});
  features.pictures.Add("shibi_bg", {188, 264, DrawCard});
  features.pictures.Add("shibi", {188, 264, DrawCard});
  features.pictures.Add("shibis", {188, 264, DrawCard});
  features.pictures.Add("maquette", {96, 96, DrawSeal, false});
  features.pictures.Add("capacites", {96, 96, DrawSeal, false});
  features.pictures.Add("aggregats", {96, 96, DrawGroup, false});
}

}  // namespace server
