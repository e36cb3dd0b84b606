#include "skin/cards/card_parts.hpp"

#include <algorithm>
#include <cmath>

#include "engine/render/text_layout.hpp"
#include "skin/palette.hpp"
#include "skin/scenery.hpp"
#include "skin/symbols.hpp"

namespace card {

using namespace palette;
using engine::Align;
using engine::Font;

static constexpr int kMythical = 1, kRage = 9;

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
  return kSeals[seal < -1 || seal > kRage ? 0 : seal + 1];
}

static Color GlowOf(int seal) {
  return seal == kRage ? Rgb(0xF0501E, 60) : SealLookOf(seal).middle.WithAlpha(0.55f);
}

static Rect Inset(Rect r, float by) {
  return {r.x + by, r.y + by, r.width - 2 * by, r.height - 2 * by};
}
static Rect Around(Vector2 center, float size) {
  return {center.x - size / 2, center.y - size / 2, size, size};
}

// Centred on its capitals.
static void Write(Painter& painter, const std::string& text, Vector2 center, Font font, float size,
                  Color color, float width = 0) {
  engine::TextOptions options;
  options.align = Align::Center;
  options.width = width > 0 ? width : 1000;
  auto layout = engine::LayOutText(text, {font, size, color, size}, options);
  engine::DrawText(painter, layout, center - Vector2{options.width / 2, layout.height / 2}, color);
}

void DrawFrame(Painter& painter, Rect card, float radius, float thickness, int seal) {
  const SealLook& look = SealLookOf(seal);
  painter.OutlineCorners(card, radius, thickness, look.light, look.middle, look.middle, look.dark);
  painter.Outline(card, radius, 2.5f, kWhite.WithAlpha(0.65f), kWhite.WithAlpha(0.05f));
  painter.Outline(Inset(card, thickness - 1), radius - thickness + 1, 2.5f, kBlack.WithAlpha(0.55f),
                  kBlack.WithAlpha(0.35f));
  if (seal == kRage)
    painter.Outline(Inset(card, thickness * 0.42f), radius - thickness * 0.42f,
                    std::max(2.f, thickness * 0.28f), Rgb(0xFFB070), Rgb(0xF0501E));
  if (seal == kMythical)
    painter.Outline(Inset(card, thickness + 3), radius - thickness - 3, 2, Rgb(0xFFF3C9, 90),
                    Rgb(0xF0B84A, 50));
}

void DrawLevel(Painter& painter, Vector2 center, float size, int level, int seal) {
  const SealLook& look = SealLookOf(seal);
  painter.Icon(symbol::Hexagon, center + Vector2{0, size * 0.05f}, size * 1.1f, kBlack.WithAlpha(0.4f));
  painter.Icon(symbol::Hexagon, center, size * 1.08f, look.dark);
  painter.Icon(symbol::Hexagon, center, size * 0.96f, look.light, look.middle);
  painter.Icon(symbol::Hexagon, center, size * 0.78f, Mix(look.dark, kBlack, 0.35f), look.dark);
  Write(painter, std::to_string(level), center, Font::Black, size * 0.52f, kIvory);
}

void DrawSealIcon(Painter& painter, Vector2 center, float size, int seal) {
  const SealLook& look = SealLookOf(seal);
  if (!look.icon) return;
  painter.Disc(center, size / 2, look.light, look.middle);
  painter.Icon(look.icon, center, size * 0.6f, seal == kRage ? Rgb(0xFFF1D0) : Mix(look.dark, kBlack, 0.35f));
}

void DrawAttack(Painter& painter, Vector2 center, float height, int attack, int seal, int change) {
  const SealLook& look = SealLookOf(seal);
  std::string number = std::to_string(attack);
  float icon = height * 0.58f, gap = height * 0.14f, textSize = height * 0.7f;
  float text = engine::LayOutText(number, {Font::Black, textSize}, {}).width;
  float width = icon + gap + text + height * 0.72f;
  Rect plate{center.x - width / 2, center.y - height / 2, width, height};
  painter.Shadow({plate.x, plate.y + 6, width, height}, height / 2, 16, kShadow.WithAlpha(0.55f));
  painter.Box(Inset(plate, -5), height / 2 + 5, look.light, look.dark);
  painter.Box(plate, height / 2, Rgb(0x1B3238), Rgb(0x091A1E));
  float left = center.x - (icon + gap + text) / 2;
  painter.Icon(symbol::Attack, {left + icon / 2, center.y}, icon, Rgb(0xFFF6DC), Rgb(0xE9C27A));
  Color color = change > 0 ? Rgb(0xA9E36C) : change < 0 ? Rgb(0xFF8A70) : kIvory;
  Write(painter, number, {left + icon + gap + text / 2, center.y}, Font::Black, textSize, color);
}

void DrawBack(Painter& painter, Vector2 center, float width, float degrees, Color top, Color bottom) {
  float height = width * 1.4f, angle = degrees * 0.01745329f;
  engine::Affine outside = painter.toPixels;
  painter.toPixels = outside * engine::Affine{std::cos(angle), std::sin(angle), -std::sin(angle),
                                              std::cos(angle), center.x,        center.y};
  auto layer = [&](float w, float h, float radius, Color a, Color b) {
    painter.Box({-w / 2, -h / 2, w, h}, radius, a, b);
  };
  painter.Shadow({-width / 2, -height / 2 + 8, width, height}, width * 0.1f, 8, Rgb(0x0A0A14, 45));
  layer(width, height, width * 0.1f, kBrass, kBrassDark);
  layer(width * 0.9f, height * 0.928f, width * 0.07f, top, bottom);
  painter.Icon(U'\U0001F66A', {}, width * 0.74f, Rgb(0xFFF1CB, 30));
  painter.Icon(symbol::Star, {}, width * 0.4f, Rgb(0xFFF6DC), kBrassLow);
  painter.toPixels = outside;
}

void DrawItemSlot(Painter& painter, Vector2 center, float size, char32_t item, int level) {
  float radius = size * 0.24f;
  painter.Box(Around(center + Vector2{0, 4}, size), radius, kBlack.WithAlpha(0.45f));
  painter.Box(Around(center, size), radius, kBrass, kBrassDark);
  Rect inside = Inset(Around(center, size), size * 0.06f);
  if (!item) {
    painter.Box(inside, radius * 0.8f, Rgb(0x1B4D55, 90), Rgb(0x0C282E, 90));
    painter.Icon(symbol::Add, center, size * 0.3f, Rgb(0x8FBDB6, 80));
    return;
  }
  painter.Box(inside, radius * 0.8f, Rgb(0x8468C8), Rgb(0x3B2A70));
  painter.Icon(item, center - Vector2{0, 2}, size * 0.52f, kIvory);
  Vector2 corner = center + Vector2{size * 0.36f, size * 0.36f};
  painter.Disc(corner, size * 0.2f, kBrass, kBrassDark);
  painter.Disc(corner, size * 0.165f, Rgb(0x1B3238), Rgb(0x091A1E));
  Write(painter, std::to_string(level), corner, Font::Black, size * 0.25f, kIvory);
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
  return kGroupIcons[int(group)][unsigned(id) % 12];
}

void DrawGroup(Painter& painter, Vector2 center, float size, Group group, int id) {
  const auto& [top, bottom] = kGroupColors[id & 7];
  Color rim = Rgb(0xFFF4DC), shadow = kShadow.WithAlpha(0.45f);
  float edge = size * 0.045f;
  Vector2 lower = center + Vector2{0, 3};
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

// ---- the small card

static void DrawBenchAttack(Painter& painter, Rect r, const SmallCard& card) {
  const SealLook& look = SealLookOf(card.seal);
  float size = r.width * 0.4f;
  Vector2 center{r.x + r.width / 2, r.Top() - size * 0.22f};
  painter.Disc(center, size / 2 + 3, look.light, look.middle);
  painter.Disc(center, size / 2, Rgb(0x1B3238), Rgb(0x091A1E));
  Write(painter, std::to_string(card.attack), center, Font::Black, size * 0.66f, kIvory);
}

void DrawSmall(Painter& painter, Rect r, const SmallCard& card) {
  const SealLook& look = SealLookOf(card.seal);
  float k = r.width / 235, radius = 24 * k, thickness = 9 * k, inset = thickness * 0.8f;
  painter.Shadow({r.x, r.y + 10 * k, r.width, r.height}, radius, 22 * k, kShadow.WithAlpha(0.55f));
  if (card.seal >= kMythical && card.owned) painter.Shadow(r, radius, 16 * k, GlowOf(card.seal));
  painter.Box(r, radius, look.dark);
  Rect picture = Inset(r, inset);
  scenery::DrawPortrait(painter, picture, card.id, GroupIcon(Group::Class, card.classId));
  Color clear = Rgb(0x050F12, 0), dark = Rgb(0x050F12, 88);
  painter.Fill({picture.x, r.y + r.height * 0.62f, picture.width, r.height * 0.38f - inset}, clear, clear,
               dark, dark);
  DrawFrame(painter, r, radius, thickness, card.seal);

  Vector2 name{r.x + r.width / 2, r.Top() - 34 * k};
  float nameSize = std::max(24.f, 27 * k);
  if (!card.owned) {
    painter.Box(r, radius, Rgb(0x1B3F46, 74), Rgb(0x0C282E, 80));
    painter.Outline(r, radius, 3 * k, Rgb(0x4F8E8C, 80), Rgb(0x2C6066, 80));
    painter.Disc({r.x + 34 * k, r.y + 36 * k}, 27 * k, Rgb(0x0C282E, 90), Rgb(0x0C282E, 90));
    painter.Icon(symbol::Locked, {r.x + 34 * k, r.y + 35 * k}, 34 * k, kMist);
    Write(painter, card.name, name, Font::Heavy, nameSize, kMist);
  } else if (card.attack >= 0) {
    DrawBenchAttack(painter, r, card);
  } else {
    Write(painter, card.name, name, Font::Heavy, nameSize, kIvory);
    DrawLevel(painter, {r.x + 30 * k, r.y + 32 * k}, 62 * k, card.level, card.seal);
  }
  if (card.inDeck && card.owned) {
    Vector2 check{r.Right() - 30 * k, r.Top() - 74 * k};
    painter.Disc(check + Vector2{0, 3}, 21 * k, kBlack.WithAlpha(0.4f), kBlack.WithAlpha(0.4f));
    painter.Disc(check, 21 * k, kGreen, kGreenLow);
    painter.Icon(symbol::Yes, check, 24 * k, kWhite);
  }
}

// ---- the big card

static constexpr float kBigWidth = 640, kBigRadius = 52, kBigFrame = 18, kBigInset = 15;

void DrawBigPortrait(Painter& painter, Rect card, int id, int classId, int seal) {
  const SealLook& look = SealLookOf(seal);
  float k = card.width / kBigWidth, radius = kBigRadius * k;
  painter.Shadow({card.x, card.y + 22 * k, card.width, card.height}, radius, 44 * k, kShadow.WithAlpha(0.6f));
  if (seal >= kMythical) painter.Shadow(card, radius, 34 * k, GlowOf(seal));
  painter.Box(card, radius, look.dark);
  Rect picture = Inset(card, kBigInset * k);
  picture.height = card.height * 0.64f;
  scenery::DrawPortrait(painter, picture, id, GroupIcon(Group::Class, classId), 0.44f, 0.54f);
}

void DrawBigSheetAndFrame(Painter& painter, Rect card, int seal) {
  float k = card.width / kBigWidth, edge = card.y + card.height * 0.595f;
  Rect inside = Inset(card, kBigInset * k);
  auto band = [&](float y, float height, Color top, Color bottom) {
    painter.Fill({inside.x, y, inside.width, height}, top, top, bottom, bottom);
  };
  band(inside.y, 150 * k, Rgb(0x050F12, 78), Rgb(0x050F12, 0));  // under the name
  band(edge - 10 * k, 10 * k, kBlack.WithAlpha(0), kBlack.WithAlpha(0.35f));
  painter.Box({inside.x, edge, inside.width, inside.Top() - edge}, 39 * k, kPaper, kPaperLow);
  band(edge, 39 * k, kPaper, Mix(kPaper, kPaperLow, 0.11f));  // only its lower corners are round
  for (float line : {144, 230})
    painter.Box({card.x + 44 * k, edge + line * k, card.width - 88 * k, 2}, 0, kPaperLine.WithAlpha(0.6f));
  DrawFrame(painter, card, kBigRadius * k, kBigFrame * k, seal);
}

void DrawExperience(Painter& painter, Rect card, int earned, int needed, int seal) {
  constexpr int kMostDiamonds = 15;  // that the rim has room for
  if (needed <= 0) return;
  needed = std::min(needed, kMostDiamonds);
  const SealLook& look = SealLookOf(seal);
  float k = card.width / kBigWidth, step = 36 * k, width = float(needed + 1) * step;
  Rect plate{card.Center().x - width / 2, card.Top() - 30 * k, width, 48 * k};
  painter.Box(Inset(plate, -4 * k), 28 * k, look.light, look.dark);
  painter.Box(plate, 24 * k, Rgb(0x1B3238), Rgb(0x091A1E));
  for (int i = 0; i < needed; ++i)
    painter.Icon(symbol::RoundWon, {plate.x + float(i + 1) * step, plate.Center().y}, 28 * k,
                 i < earned ? kBrass : Rgb(0x2C6066), i < earned ? kBrassLow : Rgb(0x1B4D55));
}

}  // namespace card
