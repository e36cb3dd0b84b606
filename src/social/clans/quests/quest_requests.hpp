#pragma once
#include "networking/gateway/gateway_request.hpp"
#include "social/clans/quests/quest.hpp"

namespace AshvarKradel::clan::quests {

using AshvarKradel::quests::OwnProgressByQuest;
using AshvarKradel::quests::OwnProgressObjectiveQuest;
using AshvarKradel::quests::Quest;
using AshvarKradel::quests::TopProgressByQuest;
using Networking::gateway::GatewayRequest;

inline constexpr const char* kQuestHandler = "TeamChallenge";

// The own clan's progress comes as a list here, and as a table in the other reply.
struct GetTeamChallengesWithOwnTeamProgressResponseData {
  std::vector<Quest> TeamChallenges;
  OwnProgressByQuest TeamChallengesProgress;

  explicit GetTeamChallengesWithOwnTeamProgressResponseData(const engine::ValueTable& table);
};

struct GetTeamChallengesWithOwnTeamProgressRequest
    : GatewayRequest<GetTeamChallengesWithOwnTeamProgressResponseData> {
  GetTeamChallengesWithOwnTeamProgressRequest()
      : GatewayRequest(Question, kQuestHandler, "getTeamChallengesWithOwnTeamProgress") {}
};

struct GetTeamChallengesWithTopTeamProgressResponseData {
  std::vector<Quest> TeamChallenges;
  TopProgressByQuest TopTeamChallengesProgress;
  OwnProgressByQuest TeamChallengesProgress;

  explicit GetTeamChallengesWithTopTeamProgressResponseData(const engine::ValueTable& table);
};

struct GetTeamChallengesWithTopTeamProgressRequest
    : GatewayRequest<GetTeamChallengesWithTopTeamProgressResponseData> {
  GetTeamChallengesWithTopTeamProgressRequest()
      : GatewayRequest(Question, kQuestHandler, "getTeamChallengesWithAllTeamProgress") {}
};

struct ClaimResponse {
  std::string ErrorKey;  // may be empty, also in a refusal

  explicit ClaimResponse(const engine::ValueTable& table);
};

struct ObjectiveClaimRequest : GatewayRequest<ClaimResponse> {
  explicit ObjectiveClaimRequest(const OwnProgressObjectiveQuest& objective)
      : GatewayRequest(kQuestHandler, "claimClanChallengeObjectiveReward", {objective.Id}) {}
};

struct QuestClaimRequest : GatewayRequest<ClaimResponse> {
  explicit QuestClaimRequest(const Quest& quest)
      : GatewayRequest(kQuestHandler, "claimClanChallengeReward", {quest.Id}) {}
};

}  // namespace AshvarKradel::clan::quests
