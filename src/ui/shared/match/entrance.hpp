#pragma once
#include "engine/base/math.hpp"
#include "engine/names.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBase;
}

// Ways for a thing to arrive. It rests where the scene has put it.
namespace zolvek::ui::entrance {

using Animation = extension::runtime::ui::animate::AnimateBase;

Animation* SlideFrom(engine::SceneObject* thing, engine::Vector2 away);  // Y grows upward
Animation* TurnFrom(engine::SceneObject* thing, float degrees);
Animation* Grow(engine::SceneObject* thing);
Animation* FadeIn(engine::SceneObject* thing);

}  // namespace zolvek::ui::entrance
