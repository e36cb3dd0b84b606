#include "skin/blocks/badge.hpp"

#include <algorithm>
#include <string>

#include "engine/render/painter.hpp"
#include "engine/ui/build.hpp"
#include "skin/look.hpp"
#include "skin/type.hpp"

namespace skin {

static constexpr float kHeight = 46;

Badge::~Badge() = default;

void Badge::OnDraw(engine::Painter& painter, engine::Rect own) {
  if (_count <= 0) return;
  GreyLook look(painter, _grey, _opacity * _color.a);
  auto text = engine::LayOutText(std::to_string(_count), type::Number, {});
  float width = std::max(own.height, text.width + own.height * 0.5f);
  engine::Affine outside = painter.toPixels;
  painter.toPixels = outside * engine::Affine{1, 0, 0, 1, (own.width - width) / 2, 0};
  look::Badge(painter, {0, 0, width, own.height}, engine::State::Up);
  engine::DrawText(painter, text, {(width - text.width) / 2, (own.height - text.height) / 2},
                   type::Number.color);
  painter.toPixels = outside;
}

Badge* AddBadge(engine::Component* roundButton, int count) {
  float size = roundButton->Owner()->Size().x;
  engine::Place place{size * 0.86f - kHeight / 2, size * 0.14f - kHeight / 2, kHeight, kHeight};
  auto* badge = engine::Make<Badge>(roundButton, place, "badge");
  badge->SetCount(count);
  return badge;
}

}  // namespace skin
