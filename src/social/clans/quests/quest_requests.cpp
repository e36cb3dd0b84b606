#include "social/clans/quests/quest_requests.hpp"

#include "networking/http/fields.hpp"
#include "networking/http/http_response_data.hpp"

namespace AshvarKradel::clan::quests {

using namespace AshvarKradel::quests;
using Networking::Http::HttpResponseDataBase;

static void ReadOwnProgress(const engine::Value& table, OwnProgressByQuest& all) {
  auto progress = std::make_shared<OwnProgressQuest>();
  progress->Read(table.AsTable());
  all[progress->Id] = progress;
}

GetTeamChallengesWithOwnTeamProgressResponseData::GetTeamChallengesWithOwnTeamProgressResponseData(
    const engine::ValueTable& table) {
  ReadFields(table, {{"team_challenges", TeamChallenges}});
  if (const engine::Value& own = table["team_challenges_progress"]; own.IsList())
    for (const engine::Value& progress : own.AsList()) ReadOwnProgress(progress, TeamChallengesProgress);
}

GetTeamChallengesWithTopTeamProgressResponseData::GetTeamChallengesWithTopTeamProgressResponseData(
    const engine::ValueTable& table) {
  ReadFields(table, {{"team_challenges", TeamChallenges}});
  if (const engine::Value& top = table["top_team_challenges_progress"]; top.IsTable())
    for (auto& [quest, clans] : top.AsTable()) {
      auto& leaders = TopTeamChallengesProgress[HttpResponseDataBase::ReadInt(quest)] = {};
      for (const engine::Value& progress : clans.AsList()) leaders.emplace_back().Read(progress.AsTable());
    }
  if (const engine::Value& own = table["team_challenges_progress"]; own.IsTable())
    for (auto& [quest, progress] : own.AsTable())
      if (progress.IsTable()) ReadOwnProgress(progress, TeamChallengesProgress);
}

ClaimResponse::ClaimResponse(const engine::ValueTable& table) {
  const engine::Value& error = table["error"];
  if (error.IsText() || error.IsNumber()) ErrorKey = HttpResponseDataBase::ReadString(error);
}

}  // namespace AshvarKradel::clan::quests
