#include "social/clans/register_clans.hpp"

#include "contracts/clans/scenes.hpp"
#include "social/clans/chat/chat_clan_controller.hpp"
#include "social/clans/chat_service/chat_clan_service.hpp"
#include "social/clans/creation/clan_creation_page_controller.hpp"
#include "social/clans/page/clan_page_controller.hpp"
#include "social/clans/presentation/clan_ui_presentation_controller.hpp"
#include "social/clans/quests/clan_quests_service.hpp"
#include "social/clans/quests/quests_controller.hpp"
#include "social/clans/search/clan_search_controller.hpp"
#include "social/clans/service/clan_service.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel {

void RegisterClans(zolvek::system::scene::Registration& registration) {
  using namespace zolvek::controller;
  using namespace zolvek::controller::clan;
  registration.Service<AshvarKradel::clan::ClanService>();
  registration.Service<Networking::sfs2x::ChatClanService>();
  registration.Service<AshvarKradel::clan::quests::ClanQuestsService>();
  registration.Scenes(zolvek::system::scene::MainMenuContext(), 1,
                      {{ClanPageScene(), BuildClanPageScene},
                       {ClanSearchScene(), BuildClanSearchScene},
                       {ClanCreationScene(), BuildClanCreationScene},
                       {ClanPresentationScene(), BuildClanPresentationScene},
                       {ClanOfPlayerScene(), BuildClanOfPlayerScene},
                       {ClanChatScene(), BuildClanChatScene},
                       {ClanQuestsScene(), quest::BuildClanQuestsScene}});
}

}  // namespace AshvarKradel
