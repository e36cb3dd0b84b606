#pragma once
#include "contracts/clans/i_chat_clan_service.hpp"
#include "engine/object/component.hpp"
#include "system/registry/uses.hpp"

// Keeps the number of unread messages on the footer's clan tab.
class MessageAmountNotifier : public engine::Component {
 public:
  void OnFirstFrame() override;

 private:
  void Count();
  zolvek::system::Uses<AshvarKradel::Networking::sfs2x::IChatClanService> _chatService;
};
