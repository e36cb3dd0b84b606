#pragma once
#include "engine/names.hpp"

// The kit's pages that have a file of their own.
namespace skin::kit {

void BuildSprites(engine::SceneObject* page);
void BuildEffects(engine::SceneObject* page);
void BuildHome(engine::SceneObject* page);
void BuildRows(engine::SceneObject* page);
void BuildControls(engine::SceneObject* page);

}  // namespace skin::kit
