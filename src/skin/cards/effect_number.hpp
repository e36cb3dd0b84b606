#pragma once
#include "skin/blocks/label.hpp"

namespace skin {

enum class Effect { Damage, Healing, Shield };

// What a blow or a skill does, in large glowing figures. Move, scale and fade the whole.
struct EffectNumber {
  engine::SceneObject* whole;
  Text* text;
};
EffectNumber MakeEffectNumber(Parent parent, const Place& place, Effect effect);

}  // namespace skin
