#include "skin/tiles/avatar.hpp"

#include "engine/render/painter.hpp"
#include "skin/palette.hpp"
#include "skin/scenery.hpp"
#include "skin/tiles/round_image.hpp"

namespace skin {

using namespace palette;

Avatar::~Avatar() = default;

void Avatar::OnDraw(engine::Painter& painter, engine::Rect own) {
  static constexpr char32_t kFigures[] = {U'♟', U'♞', U'♝', U'♜', U'♛', U'♚'};
  GreyLook look(painter, _grey, _opacity * _color.a);
  const scenery::Mood& mood = scenery::MoodOf(_id);
  // Eight ids in a row share a figure: 17 gives 2, the bishop, and 48 starts again with the pawn.
  // Unsigned keeps a negative id from giving a negative index.
  char32_t figure = kFigures[unsigned(_id) / 8 % 6];
  float size = own.width;
  engine::Vector2 center{size / 2, size / 2};
  painter.Shadow({0, 6, size, size}, size / 2, 14, kShadow.WithAlpha(0.5f));
  painter.Disc(center, size / 2, Rgb(mood.middle), Rgb(mood.nearHill));
  painter.Glow(center - engine::Vector2{0, size * 0.1f}, size * 0.42f, Rgb(mood.horizon, 60));
  painter.Icon(figure, center + engine::Vector2{0, 2}, size * 0.56f, Rgb(mood.nearHill, 60));
  painter.Icon(figure, center, size * 0.56f, kIcon, Rgb(mood.horizon));
  if (_brass)
    painter.Ring(center, size / 2 + 1, size * 0.055f, kBrass, kBrassDark);
  else
    painter.Ring(center, size / 2 + 1, size * 0.045f, Rgb(0x7FB5B0), Rgb(0x2C6066));
}

engine::Image* AddPicture(Avatar* avatar) {
  // Worked out once from the present width, so the avatar needs its size first: 104 gives 4.16 on
  // each side.
  float ring = avatar->Owner()->Size().x * 0.04f;
  return engine::Make<RoundImage>(avatar, {ring, ring, -ring, -ring}, "picture");
}

}  // namespace skin
