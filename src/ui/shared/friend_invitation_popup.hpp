#pragma once
#include <string>

#include "engine/routine/event.hpp"

namespace AshvarKradel::Networking::gateway {
struct GatewayResponseBase;
}

namespace zolvek::controller {

// Asks whether to invite a player as a friend, does so, and tells how it went. A member of whoever asks.
class FriendInvitationPopup : public engine::Object {
 public:
  engine::Event<> OnSuccessSendingFriendInvitation, OnFailSendingFriendInvitation;

  void ShowSendInviteTo(const std::string& pseudo, const std::string& identifier);

 private:
  void ShowResult(const AshvarKradel::Networking::gateway::GatewayResponseBase& response);
};

}  // namespace zolvek::controller
