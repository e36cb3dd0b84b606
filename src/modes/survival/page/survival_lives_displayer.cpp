#include "modes/survival/page/survival_lives_displayer.hpp"

#include <ranges>

#include "engine/layout/layout_group.hpp"
#include "engine/render/painter.hpp"
#include "engine/ui/image.hpp"
#include "skin/palette.hpp"
#include "ui/animation/effects.hpp"
#include "ui/lists/rows.hpp"

namespace zolvek::ui::survival {

using engine::Painter;
using engine::Rgb;
using engine::Vector2;

static constexpr char32_t kHeart = U'♥';
static constexpr float kHeartSide = 140;

static void DrawLivingHeart(Painter& painter, Vector2 center, float size) {
  painter.Icon(kHeart, center + Vector2{0, size * 0.05f}, size, Rgb(0x5A1220));
  painter.Icon(kHeart, center, size, Rgb(0xFF8A78), Rgb(0xCE2B3E));
  painter.Glow(center - Vector2{0.22f, 0.24f} * size, size * 0.15f, Rgb(0xFFFFFF, 60));
}

static void DrawLostHeart(Painter& painter, Vector2 center, float size) {
  painter.Icon(kHeart, center, size, Rgb(0x5B8794), Rgb(0x3D6572));
  painter.Icon(kHeart, center - Vector2{0, size * 0.01f}, size * 0.87f, Rgb(0x0A1B28), Rgb(0x112B38));
}

// It trembles, then its halves part and fall.
static void DrawBreakingHeart(Painter& painter, float time) {
  constexpr float kBreaks = 0.5f;
  if (time < kBreaks) return DrawLivingHeart(painter, {std::sin(time * 90) * time * 12, 0}, kHeartSide);
  float fallen = (time - kBreaks) / (1 - kBreaks), alpha = painter.alpha;
  engine::Clip whole = painter.clip;
  painter.alpha *= 1 - fallen * fallen;
  for (float side : {-1.f, 1.f}) {
    Vector2 center{side * (8 + 44 * fallen), 120 * fallen * fallen};
    painter.ClipTo(
        {center.x + (side - 1) / 2 * kHeartSide, center.y - kHeartSide, kHeartSide, 2 * kHeartSide});
    DrawLivingHeart(painter, center, kHeartSide);
    painter.clip = whole;
  }
  painter.alpha = alpha;
}

void SurvivalLive::Build(bool isAlive, bool animateDeath) {
  namespace animate = extension::runtime::ui::animate;
  Owner()->SetName(isAlive ? "life" : "lost life");
  _image->SetSprite(isAlive ? sprites::FromEmblem("life", DrawLivingHeart)
                            : sprites::FromEmblem("lost life", DrawLostHeart));
  if (!animateDeath) return;
  sprites::Frames breaking = sprites::Film("breaking heart", 1.4f, kHeartSide, DrawBreakingHeart);
  engine::Instantiate(animate::BuildFrames, this, breaking, animate::ActionOnEnd::DISABLE)->Animate();
}

static SurvivalLive* BuildLife(engine::Parent row) {
  auto* life = engine::Make<SurvivalLive>(row, {0, 0, kHeartSide, kHeartSide});
  life->_image = engine::Add<engine::Image>(life);
  return life;
}

void SurvivalLivesDisplayer::Build(int32_t remainingLives, int32_t maxLives, bool hasLostLife) {
  FillRows(Owner(), std::views::iota(0, maxLives), BuildLife, [&](SurvivalLive& life, int32_t i) {
    life.Build(i < remainingLives, i == remainingLives && hasLostLife && Animate);
  });
}

SurvivalLivesDisplayer* MakeSurvivalLives(engine::Parent parent) {
  auto* row = engine::Make<engine::HorizontalLayout>(parent, {}, "lives");
  row->SetAlignment({0.5f, 0.5f});
  row->SetSpacing(40);
  return engine::Add<SurvivalLivesDisplayer>(row);
}

}  // namespace zolvek::ui::survival
