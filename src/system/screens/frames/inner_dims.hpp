#pragma once
#include "engine/ui/build.hpp"

// Header and footer are drawn over a tab, and so over the dim of a popup within it. They darken as it comes.
namespace zolvek::ui {

void AddInnerDim(engine::SceneObject* dim);  // it has a canvas group
void DarkenWithInnerDims(engine::SceneObject* canvas);

}  // namespace zolvek::ui
