#include "social/clans/register_clans.hpp"

#include "social/clans/chat_service/chat_clan_service.hpp"
#include "social/clans/service/clan_service.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel {

void RegisterClans(zolvek::system::scene::Registration& registration) {
  registration.Service<clan::ClanService>();
  registration.Service<Networking::sfs2x::ChatClanService>();
}

}  // namespace AshvarKradel
