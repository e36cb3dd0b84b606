#pragma once
#include "data/player/profiles/retrieve_player_profile_response_data.hpp"
#include "data/service.hpp"
#include "networking/operation/waitable_operation.hpp"

namespace AshvarKradel::Player {

struct RetrievePlayerProfileRequest : Networking::gateway::GatewayRequest<RetrievePlayerProfileResponseData> {
  // With a fight's id: as the player was then.
  explicit RetrievePlayerProfileRequest(int32_t playerId, int32_t gameId = 0);
};

using PlayerProfileRetrievalOperation = operation::AOperation<RetrievePlayerProfileResponseData>;

struct IPlayerProfileService {
  virtual ~IPlayerProfileService() = default;
  // Has started; its events tell how it goes. An id that is no number is nobody's, and fails.
  virtual std::shared_ptr<PlayerProfileRetrievalOperation> RetrievePlayerProfile(
      const std::string& playerIdentifier) = 0;
};

class PlayerProfileService : public Service<PlayerProfileService, IPlayerProfileService> {
 public:
  std::shared_ptr<PlayerProfileRetrievalOperation> RetrievePlayerProfile(
      const std::string& playerIdentifier) override;
};

// ---- players by a part of their nickname

struct RetrievePlayersByNicknameResponseData {
  struct PlayerInformations {
    int32_t Id = 0;
    std::string Nickname, Type;
    void Read(const engine::ValueTable& table) {
      ReadFields(table, {{"id", Id}, {"pseudo", Nickname}, {"type", Type}});
    }
  };
  std::string AskedNickname;
  std::vector<PlayerInformations> MatchedPlayers;
  explicit RetrievePlayersByNicknameResponseData(const engine::ValueTable& reply) {
    ReadFields(reply, {{"pseudo", AskedNickname}, {"joueurs", MatchedPlayers, Strays::Skipped}});
  }
};

struct RetrievePlayersByNicknameRequest
    : Networking::gateway::GatewayRequest<RetrievePlayersByNicknameResponseData> {
  explicit RetrievePlayersByNicknameRequest(const std::string& nicknamePart)
      : GatewayRequest(Unrelated, "Load", "get_pseudos", {nicknamePart}) {}
};

}  // namespace AshvarKradel::Player
