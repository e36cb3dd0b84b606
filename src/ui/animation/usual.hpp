#pragma once
#include "ui/animation/animate_base.hpp"

// The motions that many screens use. Each is added to its object, and waits to be played.
namespace zolvek::ui::usual {

using Animation = extension::runtime::ui::animate::AnimateBase;

Animation* Swell(engine::SceneObject* thing, float toScale, float seconds);         // and back
Animation* SpringFrom(engine::SceneObject* thing, float fromScale, float seconds);  // to its own size
Animation* FadeIn(engine::SceneObject* thing, float seconds);

}  // namespace zolvek::ui::usual
