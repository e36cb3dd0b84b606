/*
 * Draws the parts that cards are put together from: frames, seal icons, the back, the signs of
 * guild, class and race, and portraits. Numbers pick the looks: a seal its colours and icon, an id
 * its group's icon and colours, a card's number its scenery. The lookups bring seals and ids into
 * range, so the drawing functions don't check them again. DrawBack changes the painter's transform
 * for a while and puts it back.
 */
#include "skin/cards/card_parts.hpp"

#include <algorithm>
#include <cmath>

#include "skin/palette.hpp"
#include "skin/rects.hpp"
#include "skin/scenery.hpp"
#include "skin/symbols.hpp"

namespace skin::card {

using namespace palette;

static constexpr int kMythical = 1, kRage = 9;

// Row 0 is for seal -1 and has no icon; any other seal stands one row after its number, so the
// rows must run to kRage + 1.
static constexpr SealLook kSeals[] = {{Rgb(0x8FA3A3), Rgb(0x5D7375), Rgb(0x33474A), 0},
                                      {Rgb(0xF3D3A0), Rgb(0xB9823F), Rgb(0x6E4820), U'✦'},
                                      {Rgb(0xFFF3C9), Rgb(0xF0B84A), Rgb(0xA45A1E), U'☀'},
                                      {Rgb(0xDDE58A), Rgb(0x8FA035), Rgb(0x4A551A), U'♨'},
                                      {Rgb(0xFFC08A), Rgb(0xE0702B), Rgb(0x86340F), U'♉'},
                                      {Rgb(0xFF9C9C), Rgb(0xCE3346), Rgb(0x701428), U'\U0001F5E1'},
                                      {Rgb(0xB7DCF7), Rgb(0x4886C0), Rgb(0x214A78), U'\U0001F6E1'},
                                      {Rgb(0xA5EBCB), Rgb(0x35A07A), Rgb(0x145744), U'⚓'},
                                      {Rgb(0xDCCDFB), Rgb(0x8468C8), Rgb(0x44307E), U'\U0001FAB6'},
                                      {Rgb(0xFFB9DA), Rgb(0xC94B8C), Rgb(0x6F1F4C), U'✹'},
                                      {Rgb(0xFF9A5E), Rgb(0x4A3A40), Rgb(0x17121A), U'☄'}};

const SealLook& SealLookOf(int seal) {
  // Seal 9 gives row 10, the last; a seal of 10 or -2 falls back to row 0.
  return kSeals[seal < -1 || seal > kRage ? 0 : seal + 1];
}

Color GlowOf(int seal) {
  // Seals -1 and 0 don't glow, nor do unknown ones.
  if (seal < kMythical || seal > kRage) return kBlack.WithAlpha(0);
  return seal == kRage ? Rgb(0xF0501E, 60) : SealLookOf(seal).middle.WithAlpha(0.55f);
}

using skin::Inset;

static Rect Around(Vector2 center, float size) {
  return {center.x - size / 2, center.y - size / 2, size, size};
}

void DrawFrame(Painter& painter, Rect card, float radius, float thickness, int seal) {
  const SealLook& look = SealLookOf(seal);
  painter.OutlineCorners(card, radius, thickness, look.light, look.middle, look.middle, look.dark);
  painter.Outline(card, radius, 2.5f, kWhite.WithAlpha(0.65f), kWhite.WithAlpha(0.05f));
  // The radius shrinks by as much as the rectangle, so the corners stay parallel: thickness 12 and
  // radius 40 give an inset of 11 and a radius of 29.
  painter.Outline(Inset(card, thickness - 1), radius - thickness + 1, 2.5f, kBlack.WithAlpha(0.55f),
                  kBlack.WithAlpha(0.35f));
  // At thickness 12 this line runs 5 inside the edge and is 3.4 wide, so it stays within the
  // frame.
  if (seal == kRage)
    painter.Outline(Inset(card, thickness * 0.42f), radius - thickness * 0.42f,
                    std::max(2.f, thickness * 0.28f), Rgb(0xFFB070), Rgb(0xF0501E));
  // This one lies 3 further in than the frame's thickness, on the card's face.
  if (seal == kMythical)
    painter.Outline(Inset(card, thickness + 3), radius - thickness - 3, 2, Rgb(0xFFF3C9, 90),
                    Rgb(0xF0B84A, 50));
}

void DrawSealIcon(Painter& painter, Vector2 center, float size, int seal) {
  const SealLook& look = SealLookOf(seal);
  // Only row 0 has no icon, so seal -1 and unknown seals draw nothing, not even the disc.
  if (!look.icon) return;
  float radius = size / 2, line = size * 0.02f;
  painter.Disc(center, radius, look.light, look.middle);
  painter.Ring(center, radius, line, kWhite.WithAlpha(0.7f), kWhite.WithAlpha(0));
  painter.Disc(center, radius * 0.82f, Mix(look.dark, kBlack, 0.3f), Mix(look.dark, look.middle, 0.6f));
  painter.Ring(center, radius * 0.82f, line, kBlack.WithAlpha(0.45f), kWhite.WithAlpha(0.3f));
  painter.Icon(look.icon, center + Vector2{0, line}, size * 0.52f, kBlack.WithAlpha(0.4f));
  painter.Icon(look.icon, center, size * 0.52f, kIcon, look.light);
}

void DrawBack(Painter& painter, Vector2 center, float width, float degrees, Color top, Color bottom) {
  float height = width * 1.4f, angle = degrees * 0.01745329f;
  engine::Affine outside = painter.toPixels;
  // Turns around the origin, then moves it to the center, so everything below is drawn around {0,
  // 0}. The shadow's drop of 8 turns with the card.
  painter.toPixels = outside * engine::Affine{std::cos(angle), std::sin(angle), -std::sin(angle),
                                              std::cos(angle), center.x,        center.y};
  auto layer = [&](float w, float h, float radius, Color a, Color b) {
    painter.Box({-w / 2, -h / 2, w, h}, radius, a, b);
  };
  painter.Shadow({-width / 2, -height / 2 + 8, width, height}, width * 0.1f, 8, Rgb(0x0A0A14, 45));
  layer(width, height, width * 0.1f, kBrass, kBrassDark);
  // For a width of 100 the height is 140 and this layer is 90 by 130, so the brass shows 5 wide on
  // all sides.
  layer(width * 0.9f, height * 0.928f, width * 0.07f, top, bottom);
  painter.Icon(U'\U0001F66A', {}, width * 0.74f, Rgb(0xFFF1CB, 30));
  painter.Icon(symbol::Star, {}, width * 0.4f, Rgb(0xFFF6DC), kBrassLow);
  // Without this, whatever is drawn next would be turned and moved too.
  painter.toPixels = outside;
}

// ---- guild, class and race

static constexpr char32_t kGroupIcons[3][12] = {
    {U'⚜', U'☸', U'☘', U'⏾', U'❄', U'⚖', U'\U0001F3D4', U'☄', U'\U0001F56F', U'\U0001FA90', U'⚓', U'☀'},
    {U'\U0001F5E1', U'♜', U'\U0001FA84', U'➳', U'⚕', U'♞', U'\U0001F54A', U'⚒', U'\U0001FA93', U'♛',
     U'\U0001FAB6', U'\U0001F577'},
    {U'♟', U'\U0001F415', U'\U0001F426', U'\U0001F408', U'\U0001F41F', U'\U0001F43F', U'\U0001FAB2',
     U'\U0001FAB5', U'\U0001FAA8', U'\U0001F47D', U'\U0001F571', U'\U0001F441'}};
static constexpr Color kGroupColors[8][2] = {{Rgb(0xE88A80), Rgb(0x9A2F36)}, {Rgb(0xF0B38A), Rgb(0xA3512B)},
                                             {Rgb(0xE6C57A), Rgb(0x94692A)}, {Rgb(0x9AD38A), Rgb(0x3B7F46)},
                                             {Rgb(0x86D3CB), Rgb(0x256F74)}, {Rgb(0x8FB6E8), Rgb(0x2F5A9A)},
                                             {Rgb(0xC3B0F2), Rgb(0x5B429C)}, {Rgb(0xE39AC6), Rgb(0x8C3A72)}};

char32_t GroupIcon(Group group, int id) {
  // The cast keeps the remainder from being negative. The rows must stand in the order of Group's
  // values.
  return kGroupIcons[int(group)][unsigned(id) % 12];
}

void DrawGroup(Painter& painter, Vector2 center, float size, Group group, int id) {
  // Twelve icons and eight colour pairs repeat together only after 24 ids: 1 and 13 share an icon
  // but not their colours.
  const auto& [top, bottom] = kGroupColors[id & 7];
  Color rim = Rgb(0xFFF4DC), shadow = kShadow.WithAlpha(0.45f);
  float edge = size * 0.045f;
  Vector2 lower = center + Vector2{0, 3};
  // The rim goes outside the hexagon's size but inside the disc's: at size 100 the hexagon's rim
  // is drawn at 109, the disc's at 100.
  if (group == Group::Guild) {
    painter.Icon(symbol::Hexagon, lower, size + 2 * edge, shadow);
    painter.Icon(symbol::Hexagon, center, size + 2 * edge, rim);
    painter.Icon(symbol::Hexagon, center, size - edge, top, bottom);
  } else if (group == Group::Class) {
    float side = size * 0.88f;
    painter.Box(Around(lower, side + 2 * edge), side * 0.26f, shadow);
    painter.Box(Around(center, side + 2 * edge), side * 0.26f, rim);
    painter.Box(Around(center, side), side * 0.22f, top, bottom);
  } else {
    painter.Disc(lower, size / 2, shadow, shadow);
    painter.Disc(center, size / 2, rim, rim);
    painter.Disc(center, size / 2 - edge, top, bottom);
  }
  painter.Icon(GroupIcon(group, id), center, size * 0.54f, Rgb(0xFFFDF4));
}

// ---- portraits and effects

// Cards of one level are ten apart, and would share half of the moods if the tens didn't count.
int SceneryOf(int cardId) {
  // Cards 12 and 22 give 11 and 20, nine apart; 19 and 20 both give 18.
  return cardId - cardId / 10;
}

void DrawPortrait(Painter& painter, Rect r, int id, int classId) {
  scenery::DrawPortrait(painter, r, SceneryOf(id), GroupIcon(Group::Class, classId), 0.52f);
}

void DrawRoundPortrait(Painter& painter, Rect r, int id, int classId) {
  // The same scenery number as in DrawPortrait, so both pictures of a card go by one mood.
  const scenery::Mood& mood = scenery::MoodOf(SceneryOf(id));
  painter.Disc(r.Center(), r.width / 2, Rgb(mood.middle), Rgb(mood.nearHill));
  painter.Icon(GroupIcon(Group::Class, classId), r.Center(), r.width * 0.62f, kIcon, Rgb(mood.horizon));
}

// Slugs must match exactly, case included; an unknown one gives 0, which callers have to expect.
char32_t EffectSymbol(std::string_view slug) {
  static constexpr std::pair<std::string_view, char32_t> kSymbols[] = {
      {"attack", symbol::Attack}, {"absorb", symbol::Clan}, {"weaken", U'\U0001F441'}, {"heal", symbol::Add},
      {"poison", U'\U0001F571'},  {"dodge", U'\U0001FAB6'}, {"thorn", U'✹'},           {"rage", U'☄'},
      {"stench", U'♨'},           {"strength", U'♉'},       {"resilience", U'⚓'},      {"hunt", U'➳'}};
  for (auto [name, symbol] : kSymbols)
    if (name == slug) return symbol;
  return 0;
}

}  // namespace skin::card
