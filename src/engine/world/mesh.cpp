#include "engine/world/mesh.hpp"

namespace engine {

Renderer::~Renderer() = default;

}  // namespace engine
