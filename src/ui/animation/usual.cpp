/*
 * Adds ready-made scale and fade animations to an object and returns them without starting them.
 * The two scaling motions share one helper and differ in their limits, their curve and whether
 * they go back at the end.
 */
#include "ui/animation/usual.hpp"

#include "engine/object/scene_object.hpp"
#include "engine/ui/canvas_group.hpp"
#include "ui/animation/ease.hpp"
#include "ui/animation/kinds/animate_alpha.hpp"
#include "ui/animation/kinds/animate_transform.hpp"

namespace zolvek::ui::usual {

namespace animate = extension::runtime::ui::animate;

static Animation* Scale(engine::SceneObject* thing, float from, float to, float seconds) {
  auto* scale = thing->Add<animate::scale::AnimateScale>();
  scale->_toAnimate = thing;
  // Only width and height change; the depth stays at 1 throughout.
  scale->_minScale = {from, from, 1};
  scale->_maxScale = {to, to, 1};
  scale->_timeAnimation = seconds;
  return scale;
}

Animation* Swell(engine::SceneObject* thing, float toScale, float seconds) {
  Animation* swell = Scale(thing, 1, toScale, seconds);
  swell->_ease = ease::ThereAndBack();
  return swell;
}

Animation* SpringFrom(engine::SceneObject* thing, float fromScale, float seconds) {
  Animation* spring = Scale(thing, fromScale, 1, seconds);
  spring->_ease = ease::Overshoot();
  // The object is to keep its own size when the spring is over, not return to fromScale.
  spring->_goBackToInitialPositionAtEnd = false;
  return spring;
}

Animation* FadeIn(engine::SceneObject* thing, float seconds) {
  auto* fade = thing->Add<animate::alpha::AnimateAlpha>();
  // A group that is already there is reused, so that the fade drives the same alpha as other code
  // that holds it.
  auto* group = thing->Get<engine::CanvasGroup>();
  fade->_toAnimate = group ? group : thing->Add<engine::CanvasGroup>();
  fade->_initialAlpha = 0;
  fade->_finalAlpha = 1;
  fade->_timeAnimation = seconds;
  fade->_goBackToInitialPositionAtEnd = false;
  return fade;
}

}  // namespace zolvek::ui::usual
