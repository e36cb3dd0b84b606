/*
 * Paints the game's pictures on demand and remembers them by path. AnswerPicture cuts the category
 * and the file name out of the path; the category selects a Recipe with size, drawing function and
 * format, and the name becomes a number that picks colours and symbols. Nothing is random, so a
 * name gives the same picture after a restart too. The drawing functions share one signature, so
 * that they fit in the table of recipes.
 */
#include "server/pictures.hpp"

#include <map>
#include <mutex>

#include "engine/base/number_text.hpp"
#include "engine/render/paint_picture.hpp"
#include "server/catalogue.hpp"
#include "skin/cards/card_parts.hpp"
#include "skin/palette.hpp"
#include "skin/scenery.hpp"
#include "skin/symbols.hpp"

namespace server {

using engine::Painter;
using engine::Rect;
using engine::Rgb;
using engine::Value;
using engine::Vector2;

// Eight ids in a row share a symbol, and the row starts over at its end: of six symbols, ids 0 to
// 7 get the first, 8 to 15 the second and 48 the first again. The id must not be negative, which
// NumberOf ensures.
static char32_t Pick(std::u32string_view symbols, int id) {
  return symbols[size_t(id) / 8 % symbols.size()];
}

// ---- what fills its frame

static void DrawCard(Painter& painter, Rect r, int id, const Value& data) {
  // If the data names no class for the character, the card's id stands in for it, so a picture
  // comes out even without game data.
  int classId = int(data["characters"][CharacterOf(id)]["class"].Number().value_or(id));
  scenery::DrawPortrait(painter, r, id, card::GroupIcon(card::Group::Class, classId), 0.56f);
}

static void DrawAvatar(Painter& painter, Rect r, int id, const Value&) {
  const scenery::Mood& mood = scenery::MoodOf(id);
  painter.Box(r, 0, Rgb(mood.middle), Rgb(mood.nearHill));
  painter.Glow(r.Center(), r.width * 0.5f, Rgb(mood.horizon, 60));
  painter.Icon(Pick(U"♞♝♜♛♚♟", id), r.Center(), r.width * 0.6f, palette::kIcon, Rgb(mood.horizon));
}

static void DrawBanner(Painter& painter, Rect r, int id, const Value&) {
  // Scaled by the frame's shape, since banners come in two: the factor is about 0.16 for 508 by
  // 116 and 0.35 for 508 by 254.
  scenery::DrawPortrait(painter, r, id, Pick(U"✦\U0001F3C6\U0001F6CD⚔", id), 0.7f * r.height / r.width, 0.5f);
}

static void DrawLoadingScreen(Painter& painter, Rect r, int id, const Value&) {
  scenery::DrawPortrait(painter, r, id, symbol::Fight, 0.6f, 0.4f);
}

// ---- what stands free

static void DrawBooster(Painter& painter, Rect r, int id, const Value&) {
  const scenery::Mood& mood = scenery::MoodOf(id);
  card::DrawBack(painter, r.Center(), r.width * 0.62f, 4, Rgb(mood.middle), Rgb(mood.nearHill));
}

static void DrawContentsPack(Painter& painter, Rect r, int id, const Value&) {
  // Three card backs side by side, the middle one in the center and the others 0.16 of the width
  // to its sides. Drawn from left to right, so each overlaps the one before. Neighbouring ids give
  // them different moods.
  for (int i = 0; i < 3; ++i) {
    const scenery::Mood& mood = scenery::MoodOf(id + i);
    Vector2 center = r.Center() + Vector2{r.width * 0.16f * float(i - 1), r.height * 0.03f * float(i != 1)};
    card::DrawBack(painter, center, r.width * 0.46f, 12 * float(i - 1), Rgb(mood.middle), Rgb(mood.nearHill));
  }
}

static void DrawItem(Painter& painter, Rect r, int id, const Value&) {
  const scenery::Mood& mood = scenery::MoodOf(id);
  painter.Glow(r.Center(), r.width * 0.5f, Rgb(mood.horizon, 50));
  painter.Icon(Pick(U"\U0001F5E1⚓\U0001F56F☄⚗\U0001F3F9", id), r.Center(), r.width * 0.72f, Rgb(mood.horizon),
               Rgb(mood.middle));
}

static void DrawEmote(Painter& painter, Rect r, int id, const Value&) {
  painter.Disc(r.Center(), r.width * 0.46f, palette::kPaper, palette::kPaperLow);
  painter.Ring(r.Center(), r.width * 0.46f, r.width * 0.03f, palette::kPaperEdge, palette::kPaperEdge);
  // Times 8 undoes the division in Pick, so that each emote gets the next symbol instead of eight
  // sharing one: 7 gives the second of the six.
  painter.Icon(Pick(U"☺♥☹★☠♫", id * 8), r.Center(), r.width * 0.6f, palette::kRedInk);
}

// The league's number is followed by 00, by 01 when it shines, or by 02 when it isn't reached.
static void DrawLeague(Painter& painter, Rect r, int number, const Value&) {
  // 302 is league 3 in state 2 and comes out grey; 301 is the same league with a glow behind it.
  // The glow has to be painted before the discs, or it would cover them.
  int league = number / 100, state = number % 100;
  painter.grey = state == 2;
  if (state == 1) painter.Glow(r.Center(), r.width * 0.5f, Rgb(0xFFE9A8, 90));
  const scenery::Mood& mood = scenery::MoodOf(league);
  painter.Disc(r.Center(), r.width * 0.42f, palette::kBrass, palette::kBrassDark);
  painter.Disc(r.Center(), r.width * 0.37f, Rgb(mood.middle), Rgb(mood.nearHill));
  painter.Icon(symbol::League, r.Center(), r.width * 0.4f, palette::kBrass, palette::kBrassLow);
}

static void DrawSeal(Painter& painter, Rect r, int id, const Value&) {
  // Only the last digit chooses the seal: 27 and 7 look the same.
  card::DrawSealIcon(painter, r.Center(), r.width * 0.94f, id % 10);
}

static bool HasId(const Value& list, int id) {
  for (size_t i = 0; i < list.Size(); ++i)
    if (list[i]["id"] == Value(id)) return true;
  return false;
}

static void DrawGroup(Painter& painter, Rect r, int id, const Value& data) {
  using enum card::Group;
  // An id found in neither list is taken for a guild. Classes are asked first, so an id in both
  // lists counts as a class.
  card::Group group = HasId(data["classes"], id) ? Class : HasId(data["races"], id) ? Race : Guild;
  card::DrawGroup(painter, r.Center(), r.width * 0.88f, group, id);
}

// ---- from a name to its picture

struct Recipe {
  int width, height;
  void (*draw)(Painter&, Rect, int id, const Value& data);
  // Decides the format in Draw: JPEG can't hold transparency, so what stands free must be a PNG
  // whatever the file's ending says.
  bool fills = true;  // else it has transparent parts
};

static const Recipe& RecipeOf(const std::string& category) {
  // Also what an unknown category gets, so that a request never fails for its name.
  // "/avatars/default.png" comes here as well, as "avatars" isn't in the table.
  static const Recipe avatar{192, 192, DrawAvatar};
  static const std::map<std::string, Recipe> recipes{
      {"cards_bg", {320, 448, DrawCard}},
      {"shibi_bg", {188, 264, DrawCard}},
      {"shibi", {188, 264, DrawCard}},
      {"shibis", {188, 264, DrawCard}},
      {"cards", {320, 448, DrawCard}},
      {"big_normals", {320, 448, DrawCard}},
      {"bannieres", {508, 116, DrawBanner}},
      {"menus", {508, 254, DrawBanner}},
      {"loadingCombat", {270, 480, DrawLoadingScreen}},
      {"boosters", {240, 240, DrawBooster, false}},
      {"contents_packs", {240, 240, DrawContentsPack, false}},
      {"items", {128, 128, DrawItem, false}},
      {"emotes", {160, 160, DrawEmote, false}},
      {"leagues", {200, 200, DrawLeague, false}},
      {"maquette", {96, 96, DrawSeal, false}},
      {"capacites", {96, 96, DrawSeal, false}},
      {"aggregats", {96, 96, DrawGroup, false}},
  };
  auto found = recipes.find(category);
  return found == recipes.end() ? avatar : found->second;
}

static int NumberOf(const std::string& file) {
  // "12.png" is simply 12. Any other name, a negative number included, is hashed into 0 to 9972,
  // the same each time: "ab" gives 97 * 31 + 98 = 3105.
  std::string name = file.substr(0, file.find('.'));
  if (auto number = engine::ParseInt(name); number && *number >= 0) return *number;
  int number = 0;
  for (char letter : name) number = (number * 31 + uint8_t(letter)) % 9973;
  return number;
}

static HttpAnswer Draw(const std::string& category, const std::string& file, const Value& data) {
  const Recipe& recipe = RecipeOf(category);
  engine::Pixels picture = engine::PaintPicture(recipe.width, recipe.height, [&](Painter& painter) {
    recipe.draw(painter, {0, 0, float(recipe.width), float(recipe.height)}, NumberOf(file), data);
  });
  if (recipe.fills) return {engine::EncodeJpeg(picture), "image/jpeg"};
  return {engine::EncodePng(picture), "image/png"};
}

// The path alone is the key, so the data counts only when a picture is first drawn; later calls
// get that one even with other data.
HttpAnswer AnswerPicture(const std::string& path, const Value& data) {
  static std::mutex mutex;
  static std::map<std::string, HttpAnswer> drawn;
  {
    // Held just for the lookup. Painting goes on without the lock, so a slow picture doesn't hold
    // up the others. Two threads may then paint the same path at once, which costs time but gives
    // the same picture.
    std::lock_guard lock(mutex);
    if (auto known = drawn.find(path); known != drawn.end()) return known->second;
  }
  // In "/pictures/LD/cards_bg/12.png" these are the last two slashes, around "cards_bg"; whatever
  // stands before them is ignored.
  size_t name = path.rfind('/'), folder = path.rfind('/', name - 1);
  HttpAnswer picture = Draw(path.substr(folder + 1, name - folder - 1), path.substr(name + 1), data);
  std::lock_guard lock(mutex);
  return drawn[path] = picture;
}

}  // namespace server
