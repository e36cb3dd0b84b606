#pragma once
#include <vector>

#include "contracts/friends/i_friend_defy_system.hpp"
#include "networking/gateway/gateway_request.hpp"
#include "networking/http/http_request.hpp"

namespace AshvarKradel::Game::Friends {

struct FriendDefyTickUpdateResponseData {
  bool CurrentDefyDeclined = false;                    // the one that the player sent
  int32_t CurrentDefyId = 0, CurrentDefyPlayerId = 0;  // to nobody when 0 or less
  int32_t ChallengeId = 0;                             // of the clan
  int32_t ServerTime = 0;
  std::vector<DefyInformation> PendingDefies;

  explicit FriendDefyTickUpdateResponseData(const engine::ValueTable& table);
};
struct PollFriendDefyDataRequest : Networking::Http::HttpRequest<FriendDefyTickUpdateResponseData> {};

struct DefyResponseData {
  int32_t DefyId = 0, ServerTime = 0;

  explicit DefyResponseData(const engine::ValueTable& table);
};
using DefyRequest = Networking::gateway::GatewayRequest<DefyResponseData>;

struct SendFriendDefyInvitationRequest : DefyRequest {
  explicit SendFriendDefyInvitationRequest(int32_t playerId)
      : DefyRequest("Player", "lancerDefi", {playerId}) {}
};

struct AcceptFriendDefyInvitationRequest : DefyRequest {
  explicit AcceptFriendDefyInvitationRequest(int32_t playerId)
      : DefyRequest("Player", "accepterDefi", {playerId}) {}
};

// Its reply has no figures.
struct DeclineFriendDefyInvitationRequest : DefyRequest {
  explicit DeclineFriendDefyInvitationRequest(int32_t playerId)
      : DefyRequest("Player", "refuserDefi", {playerId}) {}
};

}  // namespace AshvarKradel::Game::Friends
