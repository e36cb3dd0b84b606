#include "contracts/clans/i_clan_service.hpp"
#include "contracts/friends/i_friend_system.hpp"
#include "contracts/friends/i_mailbox_service.hpp"
#include "server/clans/chat.hpp"
#include "server/world/tables.hpp"
#include "social/clans/quests/i_clan_quests_service.hpp"
#include "social/clans/quests/quest_requests.hpp"
#include "support/holdings/both_sides.hpp"
#include "system/registry/registry.hpp"

using namespace AshvarKradel;
using zolvek::system::Get;

void AddMails(BothSides& sides) {
  for (auto& mail : Get<mailbox::IMailboxService>()->Mails())
    sides.shown[Words("mail", mail->Id)] = mail->IsRead ? "read" : "unread";
  for (auto& mail : sides.stored["mails"].AsList())
    sides.onServer[Words("mail", mail["id"].AsInt())] =
        mail["opened"] == engine::Value(true) ? "read" : "unread";
}

void AddFriends(BothSides& sides) {
  auto friends = Get<Social::Friends::IFriendSystem>();
  for (auto& [id, one] : friends->Friends()) sides.shown[Words("player", id)] = "friend";
  for (auto& [id, one] : friends->OutgoingFriendInvitations()) sides.shown[Words("player", id)] = "invited";
  for (auto& [id, one] : friends->IngoingFriendInvitations())
    sides.shown[Words("player", id)] = "invites the player";
  constexpr const char* kRelations[] = {"none", "friend", "invited", "invites the player"};
  if (sides.stored.Has("relations"))
    for (auto& [id, relation] : sides.stored["relations"].AsTable())
      sides.onServer[Words("player", id.AsText())] = kRelations[relation.AsInt()];
}

static bool WasTakenInOnRequest(server::World& world, const server::ValueTable& player) {
  return std::ranges::any_of(server::ChatOf(world, server::ClanIdOf(player)), [&](auto& entry) {
    auto& request = entry["MessageTeamRequestProxy"]["team_request"]["TeamRequest"];
    return request["player_id"] == engine::Value(server::IdOf(player));
  });
}

// Nobody tells applicants that a clan has taken them in: its tab asks as it opens.
static bool HasYetToHearOfClan(const BothSides& sides) {
  return !Get<clan::IClanService>()->DoesPlayerHasClan() && server::ClanOf(sides.world, sides.stored) &&
         WasTakenInOnRequest(sides.world, sides.stored);
}

void AddClan(BothSides& sides) {
  if (HasYetToHearOfClan(sides)) return;
  auto& [world, stored, shown, onServer] = sides;
  if (auto own = Get<clan::IClanService>()->LocalClan()) {
    shown["clan"] = Words(own->clan.GetID(), own->clan.Type, own->clan.MinimumScoreRequirement);
    for (auto& one : own->members)
      shown[Words("clan member", one.member->PlayerID)] = Words(one.member->GetRoleID());
  }
  if (server::ValueTable* clan = server::ClanOf(world, stored)) {
    onServer["clan"] = Words(server::ClanIdOf(stored), (*clan)["type"].AsText(), (*clan)["minimum"].AsInt());
    for (server::ValueTable* one : server::MembersOf(world, server::ClanIdOf(stored)))
      onServer[Words("clan member", server::IdOf(*one))] = Words(server::RoleOf(world, *one)["id"].AsInt());
  }
}

static void AddProgress(const quests::OwnProgressByQuest& ofClan, Holdings& holdings) {
  for (auto& [id, quest] : ofClan) {
    holdings[Words("quest", id)] = Words(quest->Completed, quest->RewardsClaimed);
    for (auto& [part, objective] : quest->Objectives)
      holdings[Words("quest", id, "objective", part)] =
          Words(objective.Progress, objective.AreRewardsClaimed);
  }
}

// The page asks as it opens, so that a quest may have ended meanwhile.
void AddQuests(BothSides& sides) {
  if (HasYetToHearOfClan(sides)) return;
  using Reply = clan::quests::GetTeamChallengesWithTopTeamProgressResponseData;
  auto known = Get<clan::quests::IClanQuestsService>();
  for (auto& quest : known->Quests())
    if (quest.TimeEnd.UnixSeconds() <= double(sides.world.Now())) return;
  AddProgress(known->OwnProgressPerQuest(), sides.shown);
  AddProgress(Ask<Reply>(sides, "TeamChallenge_getTeamChallengesWithAllTeamProgress").TeamChallengesProgress,
              sides.onServer);
}
