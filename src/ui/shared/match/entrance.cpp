#include "ui/shared/match/entrance.hpp"

#include "engine/ui/canvas_group.hpp"
#include "ui/animation/ease.hpp"
#include "ui/animation/kinds/animate_alpha.hpp"
#include "ui/animation/kinds/animate_transform.hpp"
#include "ui/animation/kinds/animate_translate_ui.hpp"
#include "ui/animation/usual.hpp"

namespace zolvek::ui::entrance {

namespace animate = extension::runtime::ui::animate;

static constexpr float kEntranceSeconds = 0.42f;

// It plays from the end to the start, so that the start is the place of rest.
template <class Kind, class Target>
static Kind* Backwards(engine::SceneObject* thing, Target* target) {
  auto* animation = thing->Add<Kind>();
  animation->_toAnimate = target;
  animation->_timeAnimation = kEntranceSeconds;
  animation->_ease = engine::AnimationCurve::EaseInOut(0, 1, 1, 0);
  return animation;
}

Animation* SlideFrom(engine::SceneObject* thing, engine::Vector2 away) {
  auto* slide = Backwards<animate::translate::AnimateTranslateUI>(thing, thing);
  slide->_finalTranslate = away;
  return slide;
}

Animation* TurnFrom(engine::SceneObject* thing, float degrees) {
  auto* turn = Backwards<animate::translate::AnimateRotate>(thing, thing);
  turn->_finalRotate = {0, 0, degrees};
  return turn;
}

Animation* FadeIn(engine::SceneObject* thing) {
  return Backwards<animate::alpha::AnimateAlpha>(thing, thing->Add<engine::CanvasGroup>());
}

Animation* Grow(engine::SceneObject* thing) {
  return usual::SpringFrom(thing, 0.3f, kEntranceSeconds);
}

}  // namespace zolvek::ui::entrance
