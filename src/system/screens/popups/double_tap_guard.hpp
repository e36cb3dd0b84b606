#pragma once
#include "engine/names.hpp"

namespace zolvek::ui::popup {

// For a moment after it appears the button takes no tap: the second half of a double tap would say yes to a
// question that the player hasn't seen.
void GuardAgainstDoubleTap(engine::SceneObject* button);

}  // namespace zolvek::ui::popup
