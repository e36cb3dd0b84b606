#include <algorithm>

#include "server/clans/clans.hpp"
#include "server/friends/mail.hpp"
#include "server/world/finished_match.hpp"
#include "server/world/tables.hpp"

// Each quest of the data begins anew every so many days. A clan's tally of it says what each member has added
// to each kind of objective: {"quest": id, "play": {player id: amount}, "win": ..., "damage": ...}.
namespace server {

namespace {

constexpr int32_t kIdsPerRound = 10;  // so at most ten quests, of ten objectives each
constexpr size_t kLeadingClans = 10;

struct RunningQuest {
  Value rules;
  int32_t id;
  int64_t begin, end;

  const ValueList& Objectives() const { return rules["objectives"].AsList(); }
  int32_t ObjectiveId(size_t index) const { return id * kIdsPerRound + int32_t(index); }
  // Names that stay from round to round, so that what is stored under them doesn't pile up.
  std::string Slot() const { return std::to_string(id % kIdsPerRound); }
  std::string Slot(size_t objective) const { return Slot() + "." + std::to_string(objective); }
};

std::vector<RunningQuest> RunningQuests(World& world) {
  std::vector<RunningQuest> quests;
  for (const Value& rules : world.data["clan_quests"].AsList()) {
    int64_t length = rules["days"].AsLong() * kDay, round = world.Now() / length;
    quests.push_back({rules, int32_t(round) * kIdsPerRound + int32_t(quests.size()), round * length,
                      (round + 1) * length});
  }
  return quests;
}

// ---- progress

int32_t ProgressOn(const Value& objective, const ValueTable& tally) {
  int32_t sum = 0;
  for (auto& [member, amount] : tally[objective["type"].AsText()].AsTable()) sum += amount.AsInt();
  return std::min(sum, objective["target_value"].AsInt());
}

bool IsReached(const Value& objective, const ValueTable& tally) {
  return ProgressOn(objective, tally) == objective["target_value"].AsInt();
}

bool IsComplete(const RunningQuest& quest, const ValueTable& tally) {
  return std::ranges::all_of(quest.Objectives(),
                             [&](const Value& objective) { return IsReached(objective, tally); });
}

bool HasPlayed(const ValueTable& player, const ValueTable& tally) {
  return !tally["play"][std::to_string(IdOf(player))].IsNone();
}

// Not who has let the others do it all.
bool MayEarn(const ValueTable& player, const RunningQuest& quest, const ValueTable& tally) {
  return !IsComplete(quest, tally) || HasPlayed(player, tally);
}

// ---- claims stand with the player, so another clan doesn't pay them again

bool HasClaimed(const ValueTable& player, const RunningQuest& quest, const std::string& slot) {
  return player["quest_claims"][slot] == Value(quest.id);
}

bool NoteClaim(ValueTable& player, const RunningQuest& quest, const std::string& slot) {
  if (HasClaimed(player, quest, slot)) return false;
  TableIn(player, "quest_claims").Set(slot, quest.id);
  return true;
}

void SendRewards(World& world, ValueTable& player, const Value& rewards) {
  SendMail(
      world, player,
      ValueTable{{"title", "_CLAN_QUEST_MAIL"}, {"text", "_CLAN_QUEST_MAIL_TEXT"}, {"attachments", rewards}});
}

// To those who have played for a quest, at its end.
void SendUnclaimedRewards(World& world, int32_t clan, const RunningQuest& ended, const ValueTable& tally) {
  for (ValueTable* member : MembersOf(world, clan)) {
    if (!HasPlayed(*member, tally)) continue;
    auto send = [&](const std::string& slot, const Value& rewards) {
      if (NoteClaim(*member, ended, slot)) SendRewards(world, *member, rewards);
    };
    for (size_t i = 0; i < ended.Objectives().size(); ++i)
      if (IsReached(ended.Objectives()[i], tally)) send(ended.Slot(i), ended.Objectives()[i]["rewards"]);
    if (IsComplete(ended, tally)) send(ended.Slot(), ended.rules["rewards"]);
  }
}

// ---- counting

ValueTable& TallyOf(World& world, int32_t clan, const RunningQuest& quest) {
  ValueTable& tallies = world.Stored("clan_quest_tallies");
  std::string key = std::to_string(clan) + "/" + quest.Slot();
  if (const Value last = tallies[key]; last["quest"] != Value(quest.id)) {
    tallies.Set(key, ValueTable{{"quest", quest.id},
                                {"play", Value::Table()},
                                {"win", Value::Table()},
                                {"damage", Value::Table()}});
    RunningQuest ended = quest;
    ended.id = CountOf(last["quest"]);
    if (ended.id) SendUnclaimedRewards(world, clan, ended, last.AsTable());
  }
  return tallies[key].AsTable();
}

void Contribute(World& world, int32_t clan, int32_t member, const Value& deeds) {
  if (!clan) return;
  for (const RunningQuest& quest : RunningQuests(world)) {
    ValueTable& tally = TallyOf(world, clan, quest);
    if (IsComplete(quest, tally)) continue;
    for (const char* type : {"play", "win", "damage"})
      if (int32_t amount = CountOf(deeds[type]); amount > 0)
        CountUp(tally[type].AsTable(), std::to_string(member), amount);
  }
}

void CountMatch(MatchEnd& end) {
  if (!end.match.Counts()) return;
  int32_t damage = 0;
  for (const FoughtCard& card : end.own.deck)
    if (card.round) damage += card.damageDealt;
  Contribute(end.world, ClanIdOf(end.player), IdOf(end.player),
             ValueTable{{"play", 1}, {"win", int32_t(end.own.outcome == Outcome::Win)}, {"damage", damage}});
}

// {"play": 3, "win": 1, "damage": 80}, and "from" where another member has done it.
void SetQuestDeeds(World& world, ValueTable& player, const Value& deeds) {
  Contribute(world, ClanIdOf(player), CountOf(deeds["from"], IdOf(player)), deeds);
}

// ---- claiming

ValueTable Claim(GatewayCall& call, const RunningQuest& quest, const std::string& slot,
                 const Value& rewards) {
  if (!NoteClaim(*call.player, quest, slot)) return PlainRefusal("_CLAN_QUEST_ALREADY_CLAIMED");
  SendRewards(call.world, *call.player, rewards);
  return Success();
}

std::vector<RunningQuest> QuestsOfCaller(GatewayCall& call) {
  return ClanIdOf(*call.player) ? RunningQuests(call.world) : std::vector<RunningQuest>();
}

const ValueTable& TallyOfCaller(GatewayCall& call, const RunningQuest& quest) {
  return TallyOf(call.world, ClanIdOf(*call.player), quest);
}

ValueTable ClaimObjective(GatewayCall& call) {
  for (const RunningQuest& quest : QuestsOfCaller(call))
    for (size_t i = 0; i < quest.Objectives().size(); ++i) {
      const Value& objective = quest.Objectives()[i];
      if (call.parameters[0] == Value(quest.ObjectiveId(i)) &&
          IsReached(objective, TallyOfCaller(call, quest)))
        return Claim(call, quest, quest.Slot(i), objective["rewards"]);
    }
  return PlainRefusal("_CLAN_QUEST_NOT_CLAIMABLE");
}

ValueTable ClaimQuest(GatewayCall& call) {
  for (const RunningQuest& quest : QuestsOfCaller(call)) {
    const ValueTable& tally = TallyOfCaller(call, quest);
    if (call.parameters[0] == Value(quest.id) && IsComplete(quest, tally) &&
        MayEarn(*call.player, quest, tally))
      return Claim(call, quest, quest.Slot(), quest.rules["rewards"]);
  }
  return PlainRefusal("_CLAN_QUEST_NOT_CLAIMABLE");
}

// With the menu's reply, since the client looks at its mails after it.
void EndFormerQuests(GatewayCall& call, ValueTable&) {
  for (const RunningQuest& quest : QuestsOfCaller(call)) TallyOfCaller(call, quest);
}

// ---- as the client reads them

Value QuestRecords(GatewayCall& call) {
  ValueList records;
  for (const RunningQuest& quest : QuestsOfCaller(call)) {
    ValueList objectives;
    for (const Value& rules : quest.Objectives()) {
      ValueTable objective = rules.AsTable();
      objective.Set("id", quest.ObjectiveId(objectives.size()));
      objectives.push_back(std::move(objective));
    }
    records.push_back(
        ValueTable{{"id", quest.id},
                   {"rewards", quest.rules["rewards"]},
                   {"time_begin", quest.begin},
                   {"time_end", quest.end},
                   {"does_player_can_earn_rewards", MayEarn(*call.player, quest, TallyOfCaller(call, quest))},
                   {"objectives", objectives}});
  }
  return records;
}

ValueTable ProgressRecord(World& world, const ValueTable& clan, const RunningQuest& quest) {
  const ValueTable& tally = TallyOf(world, IdOf(clan), quest);
  ValueList objectives;
  for (const Value& objective : quest.Objectives())
    objectives.push_back(ValueTable{{"id", quest.ObjectiveId(objectives.size())},
                                    {"progress", ProgressOn(objective, tally)},
                                    {"completed", IsReached(objective, tally)}});
  return {{"id_team", IdOf(clan)},
          {"team_name", clan["name"]},
          {"id_challenge", quest.id},
          {"completed", IsComplete(quest, tally)},
          {"objectives", objectives}};
}

ValueTable OwnProgressRecord(GatewayCall& call, const RunningQuest& quest) {
  ValueTable record = ProgressRecord(call.world, *ClanOf(call.world, *call.player), quest);
  record.Set("rewards_claimed", HasClaimed(*call.player, quest, quest.Slot()));
  for (size_t i = 0; i < quest.Objectives().size(); ++i) {
    ValueTable& objective = record["objectives"][i].AsTable();
    objective.Set("rewards_claimed", HasClaimed(*call.player, quest, quest.Slot(i)));
    objective.Set("member_contributions",
                  TallyOfCaller(call, quest)[quest.Objectives()[i]["type"].AsText()].AsTable());
  }
  return record;
}

ValueList LeadingClans(World& world, const RunningQuest& quest) {
  std::vector<ValueTable*> clans = AllClans(world);
  std::ranges::stable_sort(clans, std::greater(), [&](const ValueTable* clan) {
    double reached = 0;
    for (const Value& objective : quest.Objectives())
      reached +=
          ProgressOn(objective, TallyOf(world, IdOf(*clan), quest)) / *objective["target_value"].Number();
    return reached;
  });
  ValueList leaders;
  for (size_t i = 0; i < std::min(clans.size(), kLeadingClans); ++i)
    leaders.push_back(ProgressRecord(world, *clans[i], quest));
  return leaders;
}

ValueTable QuestsWithOwnProgress(GatewayCall& call) {
  ValueList own;
  for (const RunningQuest& quest : QuestsOfCaller(call)) own.push_back(OwnProgressRecord(call, quest));
  return Success({{"team_challenges", QuestRecords(call)}, {"team_challenges_progress", own}});
}

ValueTable QuestsWithAllProgress(GatewayCall& call) {
  ValueTable own, top;
  for (const RunningQuest& quest : QuestsOfCaller(call)) {
    own.Set(std::to_string(quest.id), OwnProgressRecord(call, quest));
    top.Set(std::to_string(quest.id), LeadingClans(call.world, quest));
  }
  return Success({{"team_challenges", QuestRecords(call)},
                  {"top_team_challenges_progress", top},
                  {"team_challenges_progress", own}});
}

}  // namespace

void AddClanQuests(Features& features) {
  features.menuReply.push_back(EndFormerQuests);
  features.calls.Add("TeamChallenge_getTeamChallengesWithOwnTeamProgress", QuestsWithOwnProgress);
  features.calls.Add("TeamChallenge_getTeamChallengesWithAllTeamProgress", QuestsWithAllProgress);
  features.calls.Add("TeamChallenge_claimClanChallengeObjectiveReward", ClaimObjective);
  features.calls.Add("TeamChallenge_claimClanChallengeReward", ClaimQuest);
  features.matchEnded.push_back(CountMatch);
  features.states.Add("quest_deeds", SetQuestDeeds);
}

}  // namespace server
