#include "modes/register_modes.hpp"

#include "system/scene/registration.hpp"

namespace AshvarKradel {

void RegisterModes(zolvek::system::scene::Registration&) {}

}  // namespace AshvarKradel
