/*
 * Declares the function that builds the fight table and connects its parts.
 */
#pragma once
#include "engine/names.hpp"

namespace zolvek::controller {

void BuildFightTableScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
