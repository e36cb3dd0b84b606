/*
 * Declares two lookups about players, each made of three parts: a response that fills itself from
 * a table, a request that fixes the gateway call and its argument, and an operation that joins the
 * two. The search by name reports through its own pair of events. The lookup of statistics adds
 * none, and leaves it to the caller to turn its data into what a screen shows.
 */
#pragma once
#include <optional>
#include <vector>

#include "contracts/friends/friend.hpp"
#include "networking/operation/waitable_operation.hpp"

namespace AshvarKradel::Social::Friends {

// ---- players by their name

struct PlayerFinderResponse {
  bool IsSuccess = false;
  std::vector<OtherPlayer> PlayersFound;

  explicit PlayerFinderResponse(const engine::ValueTable& table);
};

// The type given to GatewayRequest is the one in which OnDone later finds the answer.
struct PlayerFinderRequest : Networking::gateway::GatewayRequest<PlayerFinderResponse> {
  explicit PlayerFinderRequest(const std::string& pseudo)
      : GatewayRequest(Unrelated, "Load", "get_pseudos", {pseudo}) {}
};

class PlayerFinderOperation : public operation::WaitableOperation<PlayerFinderResponse> {
 public:
  PlayerFinderOperation(operation::GatewayManager gateway, const std::string& pseudo);
  // Listeners get a reference to the list inside the response, so one that needs it after the call
  // must copy it.
  engine::Event<const std::vector<OtherPlayer>&> OnSuccess;
  engine::Event<> OnFail;

 private:
  void OnDone() override;
};

// ---- the challenges played with one friend

struct GetFriendInformationsResponseData {
  struct FriendStats {
    int32_t DefiesCount = 0, OwnDefiesVictoriesCount = 0, OwnDefiesDefeatsCount = 0;
    int32_t OwnCurrentSeries = 0;  // wins in a row; below 0, defeats
    int32_t FriendLeague = 0;      // 0 or less: none
    int32_t FriendLeagueDivision = 0, FriendLeaguePosition = 0;

    void Read(const engine::ValueTable& table);
  };
  // An optional keeps an answer without figures apart from a friend with whom no challenge was
  // played; as plain numbers both would be zeros.
  std::optional<FriendStats> Stats;

  explicit GetFriendInformationsResponseData(const engine::ValueTable& table);
};

struct GetFriendInformationsRequest : Networking::gateway::GatewayRequest<GetFriendInformationsResponseData> {
  explicit GetFriendInformationsRequest(int32_t playerId)
      : GatewayRequest(Unrelated, "Player", "getStatsAmi", {playerId}) {}
};

class PlayerFriendStatFinderOperation : public operation::AOperation<GetFriendInformationsResponseData> {
 public:
  // Throws when the identifier is no decimal number.
  PlayerFriendStatFinderOperation(operation::GatewayManager gateway, const std::string& playerIdentifier);
};

}  // namespace AshvarKradel::Social::Friends
