#pragma once
#include "engine/world/mesh.hpp"

namespace VEXL {

// Squares of side 1 around the origin.
engine::Mesh CreatePlane();
engine::Mesh CreatePlane9();  // cut into nine, for pictures with a border

}  // namespace VEXL
