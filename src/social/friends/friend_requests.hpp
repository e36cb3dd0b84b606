#pragma once
#include <vector>

#include "contracts/friends/friend.hpp"
#include "networking/gateway/gateway_request.hpp"
#include "networking/http/http_request.hpp"

namespace AshvarKradel::Social::Friends {

struct FriendTickUpdateResponseData {
  std::vector<FriendData> Friends, IngoingFriendInvitations, OutgoingFriendInvitations;

  explicit FriendTickUpdateResponseData(const engine::ValueTable& table);
};
struct PollFriendDataRequest : Networking::Http::HttpRequest<FriendTickUpdateResponseData> {};

struct SendFriendInvitationRequest : Networking::gateway::GatewayRequest<> {
  explicit SendFriendInvitationRequest(int32_t playerId)
      : GatewayRequest("Player", "demandeAmi", {engine::Value::List({playerId})}) {}
};

struct AcceptFriendInvitationRequest : Networking::gateway::GatewayRequest<> {
  explicit AcceptFriendInvitationRequest(int32_t playerId)
      : GatewayRequest("Player", "accepterDemandeAmi", {playerId}) {}
};

struct DeclineFriendInvitationRequest : Networking::gateway::GatewayRequest<> {
  explicit DeclineFriendInvitationRequest(int32_t playerId)
      : GatewayRequest("Player", "refuserDemandeAmi", {playerId}) {}
};

struct RemoveFriendRequest : Networking::gateway::GatewayRequest<> {
  explicit RemoveFriendRequest(int32_t playerId) : GatewayRequest("Player", "supprimerAmi", {playerId}) {}
};

// These two have no command yet, and nothing sends them.
struct CancelFriendInvitationRequest : Networking::gateway::GatewayRequest<> {
  explicit CancelFriendInvitationRequest(int32_t playerId) : GatewayRequest("Player", " ", {playerId}) {}
};
struct CancelFriendDefyInvitationRequest : Networking::gateway::GatewayRequest<> {
  explicit CancelFriendDefyInvitationRequest(int32_t playerId) : GatewayRequest("Player", " ", {playerId}) {}
};

}  // namespace AshvarKradel::Social::Friends
