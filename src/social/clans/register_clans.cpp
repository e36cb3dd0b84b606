#include "social/clans/register_clans.hpp"

#include "system/scene/registration.hpp"

namespace AshvarKradel {

void RegisterClans(zolvek::system::scene::Registration&) {}

}  // namespace AshvarKradel
