#include "engine/render/paint_picture.hpp"
#include "server/modes/modes.hpp"
#include "skin/symbols.hpp"

namespace server {

using engine::Painter;
using engine::Rect;
using engine::Rgb;
using engine::Vector2;

namespace {

struct LeagueShield {
  uint32_t light, deep;
  char32_t emblem;
};

}  // namespace

static constexpr LeagueShield kLeagueShields[] = {
    {0xFFF3C9, 0xF0A030, symbol::League},  // masters
    {0xE2C6FF, 0x9359E0, U'♚'},            // Vorn
    {0xFFFFFF, 0x9FE3F2, U'♚'},            // diamond
    {0xFFB0B0, 0xD63A50, U'♛'},            // ruby
    {0xB7DCF7, 0x4478D6, U'♛'},            // sapphire
    {0xB5F0D0, 0x35A872, U'♛'},            // jade
    {0xFFD59A, 0xEC8428, U'♜'},            // amber
    {0xFFF0AE, 0xE8B52E, U'♜'},            // gold
    {0xFDFEFB, 0xA9BBBC, U'♜'},            // silver
    {0xE6BE8A, 0xA06E34, U'♝'},            // bronze
    {0xF3E2A8, 0xC2A04E, U'♝'},            // brass
    {0xB8C2CC, 0x66727F, U'♞'},            // iron
    {0xF7BE9C, 0xC4683C, U'♞'},            // copper
    {0xDAD6C8, 0x98948A, U'♟'},            // stone
    {0xD2A970, 0x8E6234, U'♟'},            // oak
};

// The shield in the middle of a league's medal. Its number is followed by 00, by 01 when it shines, or by 02
// when it isn't reached.
static void DrawLeague(Painter& painter, Rect r, int number, const Value&) {
  int league = number / 100, state = number % 100;
  auto [light, deep, emblem] = kLeagueShields[size_t(league - 1) % std::size(kLeagueShields)];
  Vector2 center = r.Center(), down{0, r.height * 0.02f};
  painter.grey = state == 2;
  if (state == 1) painter.Glow(center, r.width * 0.5f, Rgb(light, 90));
  painter.Icon(symbol::Clan, center + down * 2, r.width * 0.86f, Rgb(0x041215, 45));
  painter.Icon(symbol::Clan, center, r.width * 0.86f, Rgb(light), Rgb(deep));
  painter.Icon(symbol::Clan, center, r.width * 0.72f, Rgb(0x2C7C84), Rgb(0x12464F));
  painter.Icon(emblem, center, r.width * 0.4f, Rgb(0x06181C, 50));
  painter.Icon(emblem, center - down, r.width * 0.4f, Rgb(light), Rgb(deep));
}

void AddModesPictures(Features& features) {
  features.pictures.Add("leagues", {280, 280, DrawLeague, false});
}

}  // namespace server
