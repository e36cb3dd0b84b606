#pragma once
#include "contracts/friends/i_friend_defy_system.hpp"
#include "skin/words.hpp"
#include "system/registry/uses.hpp"

namespace zolvek::controller {

inline constexpr skin::Words kChallengeWords{"_FRIEND_DEFY", "Défier"};

// Sends or answers a friend's challenge, goes on to the search, and tells when that comes to nothing. A
// member of whoever asks.
class Challenger : public engine::Object {
 public:
  engine::Event<> OnSearchStarted;

  void Send(int32_t playerId);
  void Accept(int32_t playerId);
  void Decline(int32_t playerId);

 private:
  void JoinMatchMaking(const AshvarKradel::Networking::gateway::GatewayResponseBase& response);
  void OnDefyDeclined(const AshvarKradel::Networking::gateway::GatewayResponseBase& response);
  void OpenChallengeDeclinedPopup(int32_t playerId);

  Uses<AshvarKradel::Social::Friends::IFriendDefySystem> _defySystem;
};

}  // namespace zolvek::controller
