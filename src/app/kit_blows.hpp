#pragma once
#include "engine/names.hpp"

namespace zolvek::app {

// Two heroes and a button for each thing that a fight does to them: whoever tunes a blow, a buff or a die
// sees it here at once.
void BuildBlowsPage(engine::SceneObject* page);

}  // namespace zolvek::app
