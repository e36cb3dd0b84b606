/*
 * Builds effects that stay unseen until they are played, and hide or destroy themselves at their
 * end. A gif effect is a picture run by a frame animator. Blows and auras hang under a one-shot
 * timeline, which starts their part at time 0 and has DESTROY as its end action.
 */
#include "ui/animation/effects.hpp"

#include "engine/ui/image.hpp"
#include "ui/animation/kinds/animate_with_data.hpp"

namespace zolvek::extension::runtime::ui::animate {

using timeline::AnimateTimeLine;

static engine::Image* MakeEffectImage(engine::Parent parent) {
  auto* image = engine::Make<engine::Image>(parent, {}, "effect");
  image->SetTakesTaps(false);
  return image;
}

static AnimateTimeLine* MakeOneShot(engine::Parent parent, float seconds) {
  auto* timeLine = engine::Make<AnimateTimeLine>(parent);
  timeLine->_endAnimationTime = seconds;
  // Without this the timeline would never reach its end action, and so never destroy itself.
  timeLine->_resetAtEnd = true;
  timeLine->_endAction = ActionOnEnd::DESTROY;
  return timeLine;
}

gif::GifAnimatorUI* BuildFrames(engine::Parent parent, const sprites::Frames& frames, ActionOnEnd end) {
  engine::Image* image = MakeEffectImage(parent);
  auto* gif = engine::Add<gif::GifAnimatorUI>(image);
  gif->_image = image;
  gif->_listSprites = frames.pictures;
  gif->_animationTime = frames.seconds;
  gif->_endAction = end;
  // Hidden until the animator's OnPlay makes it active again.
  gif->Owner()->SetActive(false);
  return gif;
}

gif::GifAnimatorUI* BuildDieFlash(engine::Parent die) {
  return BuildFrames(die, sprites::DieFlash(), ActionOnEnd::DESTROY);
}

AnimateTimeLine* BuildBlow(engine::Parent card, const sprites::Frames& frames) {
  AnimateTimeLine* timeLine = MakeOneShot(card, frames.seconds);
  gif::GifAnimatorUI* gif = BuildFrames(timeLine, frames);
  timeLine->At(0, {gif, [gif] { gif->Animate(); }});
  // Also hides the frames when the timeline is stopped early.
  timeLine->_closeActions.Add(gif, [gif] { gif->Owner()->SetActive(false); });
  return timeLine;
}

Aura MakeAura(engine::Parent card) {
  constexpr float kSeconds = 0.9f;
  AnimateTimeLine* timeLine = MakeOneShot(card, kSeconds);
  engine::Image* image = MakeEffectImage(timeLine);
  auto* swell = engine::Add<withData::AnimateWithData>(image);
  swell->_timeAnimation = kSeconds;
  swell->_transformToScale = image->Owner();
  swell->_canvasToFade = engine::Add<engine::CanvasGroup>(image);
  // Keeps the picture unseen until the timeline starts the swell.
  swell->_canvasToFade->SetAlpha(0);
  // Over 0.9 seconds the fade is full at 0.108, holds until 0.54 and is gone at 0.9; the scale
  // curve passes 1.05 at 0.18, is back at 1 at 0.315 and rises to 1.2.
  swell->_parameters = {._initialAlpha = 0,
                        ._finalAlpha = 1,
                        ._easeFade = {{{0, 0}, {0.12f, 1}, {0.6f, 1}, {1, 0}}},
                        ._minScale = {0, 0, 1},
                        ._maxScale = {1, 1, 1},
                        ._easeScale = {{{0, 0.4f, 5, 5}, {0.2f, 1.05f}, {0.35f, 1}, {1, 1.2f, 0.7f, 0.7f}}}};
  timeLine->At(0, swell);
  return {timeLine, image};
}

}  // namespace zolvek::extension::runtime::ui::animate
