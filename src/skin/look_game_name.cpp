/*
 * Draws the game's name below a fan of three card backs, on a glow with rays; the heights are
 * fixed, and only the middle follows the width.
 */
#include "engine/text/text_layout.hpp"
#include "skin/cards/card_parts.hpp"
#include "skin/look.hpp"
#include "skin/palette.hpp"
#include "skin/scenery.hpp"

namespace look {

using namespace palette;
using engine::Vector2;

static constexpr const char* kName = "Ashvar Kradel";
static constexpr float kLetters = 132;  // their size

static void Write(Painter& painter, float middle, float baseline) {
  engine::TextLayout name = engine::LayOutText(kName, {engine::Font::Black, kLetters}, {});
  // The width is known only after the layout, so centring comes second; the top is one letter size
  // above the baseline, so 720 gives 588.
  Vector2 at{middle - name.width / 2, baseline - kLetters};
  engine::DrawText(painter, name, at + Vector2{0, 6}, kShadow.WithAlpha(0.5f));
  engine::DrawText(painter, name, at, {Rgb(0xFFFDF4), kBrass});
}

void GameName(Painter& painter, Rect r, State) {
  Vector2 center{r.width / 2, 400};
  painter.Glow(center, 560, Rgb(0xFFF1CB, 30));
  scenery::DrawRays(painter, center, 90, 800, 22, 0.3f, Rgb(0xFFF1CB, 14));
  skin::card::DrawBack(painter, center + Vector2{-140, 18}, 190, -16, Rgb(0x2F747A), Rgb(0x123F47));
  skin::card::DrawBack(painter, center + Vector2{140, 18}, 190, 16, Rgb(0x8468C8), Rgb(0x3B2A70));
  // Drawn last of the three, so the upright card lies over the tilted ones.
  skin::card::DrawBack(painter, center - Vector2{0, 14}, 206, 0, Rgb(0xD2574B), Rgb(0x7A2430));
  Write(painter, r.width / 2, 720);
}

}  // namespace look
