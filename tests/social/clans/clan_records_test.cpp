#include <gtest/gtest.h>

#include "social/clans/chat_service/clan_messages.hpp"
#include "social/clans/service/clan_responses.hpp"
#include "support/json.hpp"
#include "support/log_recorder.hpp"

using namespace AshvarKradel;
using namespace clan;
using namespace messaging;
using engine::Value;
using engine::ValueTable;
using Networking::sfs2x::ClanMessages;
using Lines = std::vector<std::string>;

namespace {

std::string ComplaintOf(const std::function<void()>& read) try {
  read();
  return "none";
} catch (const std::exception& error) {
  return error.what();
}

// ---- clans

Value Team(const std::string& figures) {
  return Json(R"({"HeritablePersistentObject": {"id": "7"}, "Team": {"name": "Loups", "description": "",
      "type": "closed", "location": "FR", "minimum_score_requirment": 100, )" +
              figures + "}}");
}

ClanMemberProxy Member(int id, const std::string& more = "") {
  return ClanMemberProxy::UnserializeGeneric(
      Json(R"({"TeamMemberProxy": {"member_name": "m", "player_score": "5", )" + more +
           R"("team_member": {"HeritablePersistentObject": {"id": )" + std::to_string(id) +
           R"(}, "TeamMember": {"player_id": )" + std::to_string(100 + id) +
           R"(, "team_id": 7, "role_id": 2, "last_message_id_seen": 0}}}})")
          .AsTable());
}

TEST(ClanRecords, TakeNumbersAsTextAndMissOnlyWhatIsOptional) {
  Clan clan = Clan::UnserializeGeneric(Team(R"("members_count": "12", "score": 30)").AsTable());
  EXPECT_EQ(std::tuple(clan.GetID(), clan.MembersCount, clan.Score, clan.Ranking), std::tuple(7, 12, 30, 0));
  clan.CopyFrom(Clan::UnserializeGeneric(Team(R"("members_count": 2, "score": 1, "rank": "4")").AsTable()));
  EXPECT_EQ(std::pair(clan.MembersCount, clan.Ranking), std::pair(2, 0));
  for (const char* figures : {R"("score": 30)", R"("members_count": "many", "score": 30)"})
    EXPECT_ANY_THROW(Clan::UnserializeGeneric(Team(figures).AsTable())) << figures;
  EXPECT_EQ(ComplaintOf([] { Clan::UnserializeGeneric({}); }), "Serialized object is not a Team object");

  EXPECT_EQ(Member(1, R"("avatar": null, )").avatarURL, "");
  EXPECT_EQ(std::pair(Member(1).league, Member(1, R"("league": "9", )").league), std::pair(0, 9));
}

TEST(ClanRecords, MembersAreFoundAmongThoseListedWhateverTheCount) {
  ClanWithMembers clan{{}, {Member(1), Member(2), Member(3)}};
  clan.clan.MembersCount = 12;
  clan.RemoveMember(*Member(9).member);
  clan.UpdateMember(Member(9));
  clan.RemoveMember(*Member(1).member);
  EXPECT_EQ(std::tuple(clan.clan.MembersCount, clan.members.size(), clan.members[0].member->GetID()),
            std::tuple(11, 2u, 3));
  EXPECT_EQ(clan.FindMemberWithId(101)->GetRole(), Role());

  auto member = clan.FindMemberWithId(102);
  for (int power : {126, 127}) {
    member->SetRole({1, "", power});
    EXPECT_EQ(clan.members[1].member->IsClanAdmin(), power == 127);
  }
}

TEST(ClanRecords, EqualScoresShareAPlace) {
  Value teams = Value::List();
  for (const char* score : {"50", "80", "80", "20"})
    teams.AsList().push_back(Team(std::string(R"("members_count": 1, "score": )") + score));
  SearchClanResponse top(SerializedGatewayMessage::UnserializeNewInstance(
      {{"className", "m"},
       {"GatewayMessage", ValueTable{{"data", ValueTable{{"teams", teams}}}, {"errors", Value::List()}}}}));
  top.RankClans();
  std::vector<std::pair<int, int>> places;
  for (const Clan& clan : top.Clans) places.emplace_back(clan.Score, clan.Ranking);
  EXPECT_EQ(places, (decltype(places){{80, 1}, {80, 1}, {50, 2}, {20, 3}}));
}

// ---- the chat's entries

Value Entry(const std::string& kind, const std::string& ofMessage, const std::string& ofProxy = "{}",
            int id = 1, int sender = 1, int date = 0) {
  Value persistent = ValueTable{{"id", id}};
  ValueTable message{{"className", kind},
                     {"HeritablePersistentObject", persistent},
                     {"Message", ValueTable{{"mailbox_recepter_id", 0}, {"date", date}}},
                     {kind, Json(ofMessage)}};
  ValueTable signature{{"className", sender < 0 ? "MessageSignature" : "MessageSignaturePlayer"},
                       {"HeritablePersistentObject", persistent},
                       {"MessageSignature", Value::Table()},
                       {"MessageSignaturePlayer", ValueTable{{"player_id", sender}, {"player_name", "Ana"}}}};
  return ValueTable{{"className", kind + "Proxy"},
                    {"MessageProxy", ValueTable{{"message", message}, {"signature", signature}}},
                    {kind + "Proxy", Json(ofProxy)}};
}

template <class Proxy = MessageProxy>
std::shared_ptr<Proxy> Read(const Value& entry) {
  return std::dynamic_pointer_cast<Proxy>(MessageProxy::UnserializeGenericFromSFS(entry.AsTable()));
}

auto Said(int id, int sender, const std::string& text, int date = 0) {
  return Read(Entry("MessageText", R"({"text": ")" + text + R"("})", "{}", id, sender, date));
}

auto Request(int id, const std::string& state = "waiting") {
  return Read<MessageTeamRequestProxy>(
      Entry("MessageTeamRequest", R"({"team_request_id": 5, "message": "", "state": ")" + state + R"("})",
            "{}", id));
}

auto Dare() {
  return Read<MessageTeamChallengeProxy>(
      Json(R"({"className": "MessageTeamChallengeProxy", "MessageTeamChallengeProxy":
      {"player_owner_id": 4, "player_owner_name": "Bob", "time": 77, "text": "Qui ose ?"}})"));
}

TEST(ChatEntries, AreReadByTheirKind) {
  auto dare = Dare();
  EXPECT_EQ(std::tuple(dare->Id(), dare->SenderId(), dare->Message->Date), std::tuple(0, 4, 77));
  EXPECT_EQ(dynamic_cast<MessageTeamChallenge&>(*dare->Message).Text, "Qui ose ?");
  EXPECT_EQ(Request(1, "Accepted")->GetMessageTeamRequest()->State, StateClanRequest::UNKNOWN);
  EXPECT_EQ(Request(1, "rejected")->GetMessageTeamRequest()->State, StateClanRequest::REJECTED);

  MessageTeamInvitationProxy invitation;
  invitation.Unserialize(Json(R"({"team_invitation": {"TeamInvitation":
      {"id": 3, "team_id": "7", "target_player_id": 4, "team_member_id": 2}}})")
                             .AsTable());
  EXPECT_EQ(invitation.TeamInvitation->ClanId, 7);

  auto duel = Read(Entry(
      "MessageTeamChallengeResult", "{}",
      R"({"owner": "A", "opponent": "B", "ownerScore": 4294967301, "opponentScore": 2, "ownerWon": false})"));
  auto& result = dynamic_cast<MessageTeamChallengeResult&>(*duel->Message);
  EXPECT_EQ(std::tuple(result.OwnerScore, result.OpponentScore, result.IsDraw()), std::tuple(5, 2, true));
}

TEST(ChatEntries, AnUnknownProxyLeavesAGapAndAnythingElseUnfitFails) {
  LogRecorder log;
  Value text = Entry("MessageText", R"({"text": "a"})");
  auto entries = MessageProxy::UnserializeGenericListFromSFS(
      Value::List({text, Json(R"({"className": "Message"})"), text}));
  EXPECT_TRUE(entries.size() == 3 && entries[0] && !entries[1] && entries[2]);
  EXPECT_EQ(log.Errors(), Lines{"E Missing class : Message"});

  auto spoilt = [&](auto spoil) {
    Value entry = Entry("MessageText", R"({"text": "a"})");
    spoil(entry.AsTable(), entry["MessageProxy"]["message"].AsTable());
    return ComplaintOf([&] { Read(entry); });
  };
  EXPECT_TRUE(spoilt([](auto&, auto& message) {
                message.Remove("MessageText");
              }).ends_with("given object is not a MessageText object"));
  EXPECT_NE(spoilt([](auto&, auto& message) { message.Set("className", "MessageSignature"); }), "none");
  EXPECT_NE(spoilt([](auto& proxy, auto&) { proxy.Set("className", "MessageTeamChallengeResultProxy"); }),
            "none");
}

// ---- the store

ClanMessages Store(MessageProxies entries, int kept = 50) {
  ClanMessages store;
  store.SetMaxMessageSizeTo(kept);
  store.AddMessages(std::move(entries));
  return store;
}

Lines BubblesOf(const ClanMessages& store) {
  Lines bubbles;
  for (auto& entry : store.Messages())
    bubbles.push_back(entry->GetMessageText() ? entry->GetMessageText()->Text : "*");
  return bubbles;
}

TEST(ChatStore, SortsMergesAndKeepsTheLatest) {
  const std::string long150(150, 'x'), long49(49, 'y');
  std::string accents;
  for (int i = 0; i < 49; ++i) accents += "é";
  struct {
    MessageProxies entries;
    int kept;
    Lines bubbles;
  } cases[] = {
      {{Said(1, 1, "e", 5), Said(2, 2, "a", 1), nullptr, Said(3, 3, "d", 4), Said(4, 4, "b", 2),
        Said(5, 5, "c", 3)},
       3,
       {"c", "d", "e"}},
      {{Said(1, 1, "a"), Dare()}, 0, {}},
      {{Said(1, 1, "a"), Said(2, 1, "b"), Said(3, 1, "c"), Said(4, 1, "d"), Said(5, 1, "e")},
       9,
       {"a\nb\nc\nd", "e"}},
      {{Said(1, 1, long150), Said(2, 1, accents)}, 9, {long150 + "\n" + accents}},
      {{Said(1, 1, long150), Said(2, 1, long49 + "y")}, 9, {long150, long49 + "y"}},
      {{Said(1, 1, "a"), Request(2), Said(3, 1, "b")}, 9, {"a", "*", "b"}},
      {{Said(1, -1, "a"), Said(2, -1, "b")}, 9, {"a", "b"}},
      {{Said(1, 1, ""), Said(2, 1, "b")}, 9, {"", "b"}},
      {{Read(Json(R"({"className": "MessageProxy"})")), Said(1, 1, "a", 9)}, 9, {"a", "*"}},
  };
  for (auto& c : cases) EXPECT_EQ(BubblesOf(Store(c.entries, c.kept)), c.bubbles);
}

TEST(ChatStore, CountsMergedTextsOneByOne) {
  auto store = Store({Said(10, 1, "a1"), Said(11, 1, "a2"), Said(12, 1, "a3"), Said(13, 2, "b")});
  for (auto [seen, unread] : {std::pair(10, 3), {11, 2}, {12, 1}, {13, 0}, {0, 4}, {99, 4}})
    EXPECT_EQ(store.CountMessagesAfterMessageId(seen), unread) << seen;
  EXPECT_EQ(store.Messages()[0]->Id(), 12);
  EXPECT_TRUE(store.HasMessage(*Said(10, 1, "a1")) && !store.HasMessage(*Said(14, 1, "a1")));
  store.AddMessages({Dare()});
  EXPECT_EQ(store.CountMessagesAfterMessageId(0), 5) << "a challenge has no id, and wasn't seen last";
}

TEST(ChatStore, ReplacesAndRemovesWhatAwaitsAnAnswer) {
  auto store = Store({Request(1), Dare(), Said(2, 1, "a", 99)}, 3);
  auto accepted = Request(1, "accepted");
  store.UpdateTeamRequest(accepted);
  EXPECT_EQ(store.Messages()[0], accepted);
  store.RemoveChallengeWithOwnerId(4);
  EXPECT_FALSE(store.HasChallengeCreatedByPlayer(4));
  store.RemoveTeamRequestWithId(5);
  store.UpdateTeamRequest(accepted);
  EXPECT_EQ(BubblesOf(store), Lines{"a"});

  auto full = Store({Dare(), Said(2, 1, "a", 99)}, 1);
  EXPECT_FALSE(full.HasChallengeCreatedByPlayer(4)) << "it has made room for the text";
}

}  // namespace
