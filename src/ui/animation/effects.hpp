#pragma once
#include "engine/ui/build.hpp"
#include "skin/sprites/frames.hpp"
#include "ui/animation/animate_time_line.hpp"
#include "ui/animation/gif_animator.hpp"

// Templates for the skin's effects. Each fills its parent, takes no taps and shows nothing until it is
// played:
//   Instantiate(BuildBlow, card, sprites::Punch())->Animate();
namespace zolvek::extension::runtime::ui::animate {

// Hides itself at its end, unless it is told to destroy itself.
gif::GifAnimatorUI* BuildFrames(engine::Parent parent, const sprites::Frames& frames,
                                ActionOnEnd end = ActionOnEnd::DISABLE);

// These destroy themselves at their end.
gif::GifAnimatorUI* BuildDieFlash(engine::Parent die);
timeline::AnimateTimeLine* BuildBlow(engine::Parent card, const sprites::Frames& frames);

// A picture swells, stays a moment and fades.
struct Aura {
  timeline::AnimateTimeLine* timeLine;
  engine::Image* image;  // give it the picture
};
Aura MakeAura(engine::Parent card);

}  // namespace zolvek::extension::runtime::ui::animate
