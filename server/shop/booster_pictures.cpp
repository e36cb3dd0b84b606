#include "engine/render/painter.hpp"
#include "server/shop/shop.hpp"
#include "skin/cards/card_parts.hpp"
#include "skin/cards/dice.hpp"
#include "skin/palette.hpp"
#include "skin/symbols.hpp"

// A booster is an open casket in its own colour, and what it gives rises from it. All are 400 pixels square.
namespace server {

using engine::Color;
using engine::Painter;
using engine::Rect;
using engine::Rgb;
using engine::Vector2;

namespace {

struct Dye {
  Color light, dark;
};
constexpr Dye kTeal{Rgb(0x3C8F8C), Rgb(0x174B52)}, kWine{Rgb(0xC2454B), Rgb(0x6E1B2B)},
    kViolet{Rgb(0x7D5CC8), Rgb(0x3A2477)}, kMoss{Rgb(0x6BA345), Rgb(0x2B5A2A)},
    kSlate{Rgb(0x6D7C8C), Rgb(0x2C3644)}, kOak{Rgb(0xA56C3A), Rgb(0x573319)},
    kNight{Rgb(0x3F6FC0), Rgb(0x1B2F68)}, kEmber{Rgb(0xE8893A), Rgb(0x9A3F1A)};

}  // namespace

// ---- what rises

static void DrawFan(Painter& painter, Dye left, Dye middle, Dye right) {
  skin::card::DrawBack(painter, {122, 180}, 122, -17, left.light, left.dark);
  skin::card::DrawBack(painter, {278, 180}, 122, 17, right.light, right.dark);
  skin::card::DrawBack(painter, {200, 146}, 138, 0, middle.light, middle.dark);
}

static void DrawOneCard(Painter& painter) {
  skin::card::DrawBack(painter, {200, 146}, 148, 6, kTeal.light, kTeal.dark);
}

static void DrawGuildCards(Painter& painter) {
  DrawFan(painter, kTeal, kWine, kViolet);
}

static void DrawSeals(Painter& painter) {
  skin::card::DrawSealIcon(painter, {112, 186}, 124, 5);
  skin::card::DrawSealIcon(painter, {288, 186}, 124, 9);
  skin::card::DrawSealIcon(painter, {200, 138}, 156, 1);
}

static void DrawThreeGifts(Painter& painter) {
  skin::card::DrawBack(painter, {200, 134}, 128, 0, kWine.light, kWine.dark);
  symbol::DrawCoin(painter, {108, 192}, 112);
  symbol::DrawVorn(painter, {292, 186}, 126);
}

static void DrawArms(Painter& painter) {
  painter.Icon(symbol::Clan, {262, 168}, 160, palette::kBrass, palette::kBrassLow, 10);
  painter.Icon(symbol::Fight, {160, 160}, 176, palette::kIcon, Rgb(0xAFC2CE), -8);
}

static void DrawThreeDice(Painter& painter) {
  dice::Draw(painter, {116, 196}, 104, dice::Face::Blue);
  dice::Draw(painter, {284, 196}, 104, dice::Face::Yellow);
  dice::Draw(painter, {200, 130}, 132, dice::Face::Red);
}

static void DrawHourglass(Painter& painter) {
  dice::Draw(painter, {312, 206}, 72, dice::Face::Black);
  dice::Draw(painter, {88, 206}, 72, dice::Face::Red);
  painter.Icon(symbol::Time, {200, 134}, 190, palette::kIcon, palette::kBrassLow);
}

static void DrawCoins(Painter& painter) {
  for (Vector2 at : {Vector2{116, 204}, {284, 204}, {156, 150}, {250, 142}})
    symbol::DrawCoin(painter, at, 104);
  symbol::DrawCoin(painter, {200, 190}, 128);
}

static void DrawJackpot(Painter& painter) {
  painter.Icon(symbol::Points, {200, 124}, 200, palette::kBrass, palette::kBrassLow);
  symbol::DrawCoin(painter, {104, 204}, 96);
  symbol::DrawVorn(painter, {296, 200}, 104);
  dice::Draw(painter, {200, 214}, 84, dice::Face::Red);
}

// ---- the casket

static void DrawLid(Painter& painter, Dye dye) {
  painter.Glow({200, 372}, {180, 24}, palette::kShadow.WithAlpha(0.6f));
  painter.Box({66, 150, 268, 120}, 44, palette::kBrassLow, palette::kBrassDark);
  painter.Box({76, 160, 248, 110}, 36, dye.dark, palette::kShadow);
  painter.Glow({200, 180}, {196, 170}, Rgb(0xFFE9A8, 70));
}

static void DrawFront(Painter& painter, Dye dye) {
  painter.Box({58, 246, 284, 126}, 22, palette::kBrassLow, palette::kBrassDark);
  painter.Box({66, 250, 268, 114}, 16, dye.light, dye.dark);
  for (float y : {296.f, 330.f}) painter.Box({66, y, 268, 2}, 0, palette::kShadow.WithAlpha(0.25f));
  for (float x : {94.f, 280.f}) {
    painter.Box({x, 250, 26, 118}, 3, palette::kBrassLow, palette::kBrassDark);
    for (float y : {290.f, 342.f}) painter.Disc({x + 13, y}, 5, palette::kBrass, palette::kBrassLow);
  }
  painter.Shadow({52, 246, 296, 28}, 12, 6, palette::kShadow.WithAlpha(0.4f));
  painter.Box({48, 238, 304, 28}, 12, palette::kBrass, palette::kBrassLow);
  painter.Disc({200, 288}, 36, palette::kBrass, palette::kBrassDark);
  painter.Disc({200, 288}, 29, dye.dark, dye.light);
  painter.Icon(symbol::Star, {200, 288}, 38, palette::kIcon, palette::kBrass);
}

static void DrawSparks(Painter& painter) {
  painter.Icon(symbol::Star, {58, 92}, 34, palette::kIcon, palette::kBrass);
  painter.Icon(symbol::Star, {336, 62}, 44, palette::kIcon, palette::kBrass);
  painter.Icon(symbol::Star, {104, 42}, 20, palette::kIcon, palette::kBrass);
}

static void DrawBooster(Painter& painter, Rect, int id, const Value&) {
  static constexpr std::pair<Dye, void (*)(Painter&)> kLooks[] = {
      {kOak, DrawOneCard},       {kWine, DrawGuildCards}, {kTeal, DrawSeals},
      {kViolet, DrawThreeGifts}, {kSlate, DrawArms},      {kMoss, DrawThreeDice},
      {kNight, DrawHourglass},   {kOak, DrawCoins},       {kEmber, DrawJackpot}};
  auto [dye, drawContents] = kLooks[size_t(id - 1) % std::size(kLooks)];
  DrawLid(painter, dye);
  drawContents(painter);
  DrawFront(painter, dye);
  DrawSparks(painter);
}

// A parcel with a ribbon.
static void DrawContentsPack(Painter& painter, Rect, int id, const Value&) {
  static constexpr Dye kPapers[] = {kWine, kTeal, kViolet};
  Dye dye = kPapers[size_t(id) % std::size(kPapers)];
  painter.Glow({200, 200}, 196, Rgb(0xFFE9A8, 50));
  painter.Glow({200, 362}, {160, 22}, palette::kShadow.WithAlpha(0.6f));
  for (float x : {158.f, 242.f}) painter.Ring({x, 108}, 46, 18, palette::kBrass, palette::kBrassLow);
  painter.Box({84, 180, 232, 180}, 16, dye.light, dye.dark);
  painter.Shadow({84, 160, 232, 56}, 12, 8, palette::kShadow.WithAlpha(0.45f));
  painter.Box({66, 138, 268, 66}, 14, palette::Mix(dye.light, palette::kWhite, 0.15f), dye.light);
  painter.Box({176, 138, 48, 222}, 0, palette::kBrass, palette::kBrassLow);
  painter.Disc({200, 134}, 26, palette::kBrass, palette::kBrassDark);
  DrawSparks(painter);
}

void AddBoosterPictures(Features& features) {
  features.pictures.Add("boosters", {400, 400, DrawBooster, false});
  features.pictures.Add("contents_packs", {400, 400, DrawContentsPack, false});
}

}  // namespace server
