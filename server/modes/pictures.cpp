#include "engine/render/paint_picture.hpp"
#include "server/modes/modes.hpp"
#include "skin/symbols.hpp"

namespace server {

using engine::Painter;
using engine::Rect;
using engine::Rgb;
using engine::Vector2;

namespace {

struct LeagueMedal {
  uint32_t light, middle, dark;
  char32_t emblem;
};

}  // namespace

static constexpr LeagueMedal kLeagueMedals[] = {
    {0xFFF3C9, 0xF0A030, 0x8A3A14, symbol::League},  // masters
    {0xE2C6FF, 0x9359E0, 0x47217F, U'♚'},  // Vorn
    {0xFFFFFF, 0x9FE3F2, 0x4A8FA8, U'♚'},  // diamond
    {0xFFB0B0, 0xD63A50, 0x701428, U'♛'},  // ruby
    {0xB7DCF7, 0x4478D6, 0x1E3878, U'♛'},  // sapphire
    {0xB5F0D0, 0x35A872, 0x145738, U'♛'},  // jade
    {0xFFD59A, 0xEC8428, 0x86400F, U'♜'},  // amber
    {0xFFF0AE, 0xE8B52E, 0x8F6414, U'♜'},  // gold
    {0xFDFEFB, 0xA9BBBC, 0x5E777B, U'♜'},  // silver
    {0xE6BE8A, 0xA06E34, 0x563814, U'♝'},  // bronze
    {0xF3E2A8, 0xC2A04E, 0x6E5820, U'♝'},  // brass
    {0xB8C2CC, 0x66727F, 0x303842, U'♞'},  // iron
    {0xF7BE9C, 0xC4683C, 0x6E3018, U'♞'},  // copper
    {0xDAD6C8, 0x98948A, 0x52504A, U'♟'},  // stone
    {0xD2A970, 0x8E6234, 0x4A2F16, U'♟'},  // oak
};

static void DrawMedalRim(Painter& painter, Vector2 center, float k, const LeagueMedal& medal) {
  painter.Disc(center + Vector2{0, 6 * k}, 193 * k, Rgb(medal.dark), Rgb(medal.dark));
  painter.Disc(center, 193 * k, Rgb(medal.light), Rgb(medal.middle));
  painter.Ring(center, 193 * k, 4 * k, Rgb(0xFFFFFF, 80), Rgb(0xFFFFFF, 0));
  painter.Ring(center, 179 * k, 3 * k, Rgb(medal.dark, 50), Rgb(0xFFFFFF, 45));
  painter.Disc(center, 164 * k, Rgb(0x0B2B33), Rgb(0x23717A));
  painter.Ring(center, 164 * k, 5 * k, Rgb(0x000000, 45), Rgb(0xFFFFFF, 40));
}

static void DrawMedalShield(Painter& painter, Vector2 center, float k, const LeagueMedal& medal) {
  painter.Icon(symbol::Clan, center + Vector2{0, 12 * k}, 216 * k, Rgb(0x041215, 45));
  painter.Icon(symbol::Clan, center, 216 * k, Rgb(medal.light), Rgb(medal.middle));
  painter.Icon(symbol::Clan, center, 184 * k, Rgb(0x2C7C84), Rgb(0x12464F));
  painter.Icon(medal.emblem, center + Vector2{0, 2 * k}, 106 * k, Rgb(0x06181C, 50));
  painter.Icon(medal.emblem, center - Vector2{0, 4 * k}, 106 * k, Rgb(medal.light), Rgb(medal.middle));
}

// The league's number is followed by 00, by 01 when it shines, or by 02 when it isn't reached.
static void DrawLeague(Painter& painter, Rect r, int number, const Value&) {
  int league = number / 100, state = number % 100;
  const LeagueMedal& medal = kLeagueMedals[size_t(league - 1) % std::size(kLeagueMedals)];
  float k = r.width / 400;
  painter.grey = state == 2;
  DrawMedalRim(painter, r.Center(), k, medal);
  if (state == 1) painter.Glow(r.Center(), 160 * k, Rgb(medal.light, 85));
  DrawMedalShield(painter, r.Center() - Vector2{0, 8 * k}, k, medal);
}

void AddModesPictures(Features& features) {
  features.pictures.Add("leagues", {400, 400, DrawLeague, false});
}

}  // namespace server
