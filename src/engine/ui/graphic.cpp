#include "engine/ui/graphic.hpp"

namespace engine {

Graphic::~Graphic() = default;

}  // namespace engine
