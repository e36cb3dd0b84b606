#include "engine/render/painter.hpp"
#include "server/shop/shop.hpp"
#include "skin/palette.hpp"
#include "skin/symbols.hpp"

// An emote is a round face, 240 pixels square, put together from eyes, a mouth and one thing more.
namespace server {

using engine::Painter;
using engine::Rgb;
using engine::Vector2;
using palette::kInk;

namespace {

enum class Eye { Open, Wide, Glad, Shut, Cross, Sad, Heart, Shade };
enum class Mouth { Smile, Laugh, Smirk, Flat, Round, Frown };
enum class Extra { None, Sparks, Sweat, Blush, Snore, Fury, Crown, Tears };

struct Expression {
  Eye left, right;
  Mouth mouth;
  Extra extra;
};

// By their ids, from 1.
constexpr Expression kExpressions[] = {
    {Eye::Open, Eye::Open, Mouth::Smile, Extra::None},    // hello
    {Eye::Glad, Eye::Glad, Mouth::Laugh, Extra::Sparks},  // well done
    {Eye::Wide, Eye::Wide, Mouth::Flat, Extra::Sweat},    // oops
    {Eye::Glad, Eye::Glad, Mouth::Smile, Extra::Blush},   // thanks
    {Eye::Open, Eye::Glad, Mouth::Smirk, Extra::None},    // sly
    {Eye::Shut, Eye::Shut, Mouth::Round, Extra::Snore},   // asleep
    {Eye::Cross, Eye::Cross, Mouth::Frown, Extra::Fury},  // angry
    {Eye::Shut, Eye::Shut, Mouth::Smirk, Extra::Crown},   // proud
    {Eye::Sad, Eye::Sad, Mouth::Frown, Extra::Tears},     // sad
    {Eye::Wide, Eye::Wide, Mouth::Round, Extra::None},    // amazed
    {Eye::Heart, Eye::Heart, Mouth::Laugh, Extra::None},  // in love
    {Eye::Shade, Eye::Shade, Mouth::Smirk, Extra::None},  // cool
};

}  // namespace

// Inwards is 1 for the left eye and -1 for the right one.
static void DrawEye(Painter& painter, Eye eye, float inwards) {
  Vector2 at{120 - 34 * inwards, 114};
  auto brow = [&](float outer, float inner) {
    painter.Line(at + Vector2{-18 * inwards, outer}, at + Vector2{16 * inwards, inner}, 8, kInk);
  };
  switch (eye) {
    case Eye::Glad:
      return painter.Arc(at + Vector2{0, 8}, 19, 8, -75, 150, kInk);
    case Eye::Shut:
      return painter.Arc(at + Vector2{0, -8}, 19, 8, 110, 140, kInk);
    case Eye::Heart:
      return painter.Icon(U'♥', at, 46, palette::kCoral, palette::kCoralLow);
    case Eye::Wide:
      painter.Disc(at, 22, palette::kWhite, palette::kPaperLow);
      return painter.Disc(at, 9, kInk, kInk);
    case Eye::Shade:
      painter.Line({120 - 84 * inwards, 100}, {120, 102}, 8, kInk);
      painter.Box({at.x - 29, 96, 58, 42}, 16, Rgb(0x45566A), kInk);
      return painter.Line(at + Vector2{-14, 4}, at + Vector2{-4, -8}, 4, palette::kWhite.WithAlpha(0.6f));
    case Eye::Cross:
      brow(-28, -14);
      break;
    case Eye::Sad:
      brow(-20, -32);
      break;
    case Eye::Open:
      break;
  }
  painter.Box({at.x - 10, at.y - 14, 20, 30}, 10, kInk);
  painter.Disc(at + Vector2{3, -6}, 4, palette::kWhite, palette::kWhite);
}

static void DrawLaugh(Painter& painter) {
  engine::Clip whole = painter.clip;
  painter.ClipTo({0, 150, 240, 90});
  painter.Disc({120, 150}, 46, kInk, palette::kRedInk);
  painter.Box({96, 176, 48, 18}, 9, palette::kCoral, palette::kCoralLow);
  painter.Box({84, 140, 72, 22}, 8, palette::kIcon);
  painter.clip = whole;
}

static void DrawMouth(Painter& painter, Mouth mouth) {
  switch (mouth) {
    case Mouth::Smile:
      return painter.Arc({120, 138}, 48, 9, 120, 120, kInk);
    case Mouth::Laugh:
      return DrawLaugh(painter);
    case Mouth::Smirk:
      return painter.Arc({116, 134}, 48, 9, 118, 76, kInk);
    case Mouth::Flat:
      return painter.Line({98, 174}, {144, 167}, 9, kInk);
    case Mouth::Round:
      return painter.Box({105, 154, 30, 38}, 15, kInk, palette::kRedInk);
    case Mouth::Frown:
      return painter.Arc({120, 200}, 42, 9, -50, 100, kInk);
  }
}

static void DrawDrop(Painter& painter, Vector2 at) {
  const engine::Color water = Rgb(0x8FD8F5);
  const Vector2 tip[] = {at + Vector2{0, -32}, at + Vector2{13, -6}, at + Vector2{-13, -6}};
  const engine::Color colors[] = {water, water, water};
  painter.Disc(at, 14.5f, water, Rgb(0x3D9BE0));
  painter.Polygon(tip, colors, 3);
}

static void DrawZ(Painter& painter, Vector2 at, float half) {
  const Vector2 corners[] = {{-half, -half}, {half, -half}, {-half, half}, {half, half}};
  for (int i = 0; i < 3; ++i) painter.Line(at + corners[i], at + corners[i + 1], 7, Rgb(0x3F6FC0));
}

static void DrawCrown(Painter& painter) {
  const engine::Color colors[] = {palette::kCoral, palette::kCoralLow, palette::kCoralLow};
  for (float x : {84.f, 120.f, 156.f}) {
    const Vector2 point[] = {{x + (x - 120) * 0.3f, 14}, {x + 22, 56}, {x - 22, 56}};
    painter.Polygon(point, colors, 3);
    painter.Disc(point[0], 8, palette::kBrass, palette::kBrassLow);
  }
  painter.Box({62, 50, 116, 18}, 7, palette::kBrass, palette::kBrassDark);
}

static void DrawExtra(Painter& painter, Extra extra) {
  switch (extra) {
    case Extra::Sparks:
      painter.Icon(symbol::Star, {206, 44}, 54, palette::kCoral, palette::kCoralLow);
      return painter.Icon(symbol::Star, {32, 56}, 36, palette::kSky, palette::kSkyLow);
    case Extra::Sweat:
      return DrawDrop(painter, {196, 78});
    case Extra::Blush:
      for (float x : {62.f, 178.f}) painter.Glow({x, 148}, {30, 22}, palette::kCoralLow.WithAlpha(0.75f));
      return;
    case Extra::Snore:
      DrawZ(painter, {176, 64}, 10);
      return DrawZ(painter, {212, 30}, 14);
    case Extra::Crown:
      return DrawCrown(painter);
    case Extra::Tears:
      return DrawDrop(painter, {68, 164});
    case Extra::Fury:
    case Extra::None:
      return;
  }
}

static void DrawEmote(Painter& painter, engine::Rect, int id, const Value&) {
  const Expression& face = kExpressions[size_t(id - 1) % std::size(kExpressions)];
  painter.Disc({120, 130}, 100, palette::kBrassDark, palette::kBrassDeepest);
  if (face.extra == Extra::Fury)
    painter.Disc({120, 128}, 95, palette::kCoralLow, Rgb(0xF59A4A));
  else
    painter.Disc({120, 128}, 95, Rgb(0xFFE58A), Rgb(0xF2AE3C));
  painter.Glow({96, 72}, {56, 32}, palette::kWhite.WithAlpha(0.45f));
  DrawEye(painter, face.left, 1);
  DrawEye(painter, face.right, -1);
  DrawMouth(painter, face.mouth);
  DrawExtra(painter, face.extra);
}

void AddEmotePictures(Features& features) {
  features.pictures.Add("emotes", {240, 240, DrawEmote, false});
}

}  // namespace server
