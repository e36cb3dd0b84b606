#pragma once
#include "engine/base/log.hpp"

namespace engine {

// Lines of a lower level are not printed. Listeners still hear them all.
void PrintLogFrom(LogLevel lowest);

}  // namespace engine
