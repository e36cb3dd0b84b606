#pragma once
#include "data/contents/records/modes/league_data.hpp"
#include "networking/gateway/gateway_request.hpp"

namespace AshvarKradel::Competitions {

struct RankData {
  int32_t Id = 0;
  std::string Pseudo;
  int32_t Elo = 0;
  std::string AvatarPath;
  int32_t MasterStarsCount = 0, Position = 0;
  std::string TeamName;

  void Read(const engine::ValueTable& table);
};
using LeagueRanksData = std::vector<RankData>;

struct LeagueRanksResponse {
  bool IsSuccess = false;  // and whole: with its season and both rankings
  int64_t Time = 0;        // in Unix seconds
  int32_t MyLeagueId = 0, IdLeagueMaster = 0, MyPosition = 0;
  std::string DivisionName;
  Contents::LeagueSeasonData Season;
  LeagueRanksData MyRanking, MasterRanking;

  explicit LeagueRanksResponse(const engine::ValueTable& reply);
};

struct LeagueRanksRequest : Networking::gateway::GatewayRequest<LeagueRanksResponse> {
  LeagueRanksRequest() : GatewayRequest(Unrelated, "History", "getClassementsLigues") {}
};

struct LeagueUpgradeAcknowledgementResponse {
  bool HasMessage = false;
  std::string Message;  // a text key

  explicit LeagueUpgradeAcknowledgementResponse(const engine::ValueTable& reply);
};

struct LeagueUpgradeAcknowledgementRequest
    : Networking::gateway::GatewayRequest<LeagueUpgradeAcknowledgementResponse> {
  LeagueUpgradeAcknowledgementRequest() : GatewayRequest(News, "Load", "on_league_upgrade") {}
};

}  // namespace AshvarKradel::Competitions
