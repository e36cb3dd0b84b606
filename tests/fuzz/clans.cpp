/*
 * Fuzzes the readers of clan data with JSON. One parsed value is offered both to the chat, which
 * keeps the messages in a store with a limit, and to each clan response type in turn, because an
 * input does not say what it is meant for. Content that cannot be read is expected; the target
 * traps when the store breaks its own limits. The seeds are one chat list and three replies of the
 * gateway, and the included mutator changes single values so that most structure survives.
 */
#include "engine/format/json.hpp"
#include "mangle.hpp"
#include "seeds.hpp"
#include "social/clans/chat_service/clan_messages.hpp"
#include "social/clans/service/clan_responses.hpp"

using namespace AshvarKradel;
using engine::Value;

// Builds one chat entry in the nested form the reader expects. For the kind "MessageText" the
// class name is "MessageTextProxy", ofProxy becomes the content of that key, and ofMessage goes
// under "MessageText" in the inner message. The ids, score, date and signature are the same for
// each kind.
static std::string Entry(const std::string& kind, const std::string& ofMessage, const std::string& ofProxy) {
  return R"({"className":")" + kind + R"(Proxy",")" + kind + R"(Proxy":)" + ofProxy +
         R"(,"MessageProxy":{"score":1,"team_rank":"r","message":{"className":")" + kind + R"(",")" + kind +
         R"(":)" + ofMessage +
         R"(,"HeritablePersistentObject":{"id":1},"Message":{"mailbox_recepter_id":0,"date":5}},
    "signature":{"className":"MessageSignaturePlayer","HeritablePersistentObject":{"id":1},"MessageSignature":{},
    "MessageSignaturePlayer":{"player_id":1,"player_name":"a"}}}})";
}

extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  const std::string text = Entry("MessageText", R"({"text":"hi"})", "{}");
  const std::string request =
      Entry("MessageTeamRequest", R"({"team_request_id":1,"state":"waiting","message":"m"})",
            R"({"team_request":{"TeamRequest":{"id":1,"player_id":1,"team_id":1,"date":1}}})");
  const std::string result =
      Entry("MessageTeamChallengeResult", "{}",
            R"({"owner":"a","opponent":"b","ownerScore":3,"opponentScore":1,"ownerWon":true})");
  const std::string challenge = R"({"className":"MessageTeamChallengeProxy",
    "MessageTeamChallengeProxy":{"player_owner_id":1,"player_owner_name":"a","time":1,"text":"t"}})";
  const std::string team =
      R"("team":{"HeritablePersistentObject":{"id":1},"Team":{"name":"n","description":"",
    "type":"opened","location":"FR","members_count":"2","score":9,"minimum_score_requirment":0,"rank":1}})";
  const std::string member =
      R"({"TeamMemberProxy":{"member_name":"a","player_score":1,"league":2,"team_member":{
    "HeritablePersistentObject":{"id":1},"TeamMember":{"player_id":1,"team_id":1,"role_id":1,"last_message_id_seen":0}}}})";
  // Puts the data into the gateway's envelope, with an empty list of errors.
  auto reply = [](const std::string& data) {
    return R"({"className":"m","GatewayMessage":{"errors":[],"data":{)" + data + "}}}";
  };
  // The last seed lists bare teams, so the leading key is cut off by starting at the first brace.
  PlantSeeds(*count, *arguments,
             {"[" + text + "," + text + "," + request + "," + challenge + "," + result + "]",
              reply(team + R"(,"ranking":1,"member":)" + member + R"(,"leader":)" + member),
              reply(R"("teams":[{)" + team + R"(,"members":[)" + member + "]}]"),
              reply(R"("teams":[)" + team.substr(team.find('{')) + "]")});
  engine::PrintLog(false);
  return 0;
}

// Whatever can be read is kept, changed and counted; the store never outgrows its limit.
static void Chat(const Value& list) {
  constexpr int kKept = 4;
  Networking::sfs2x::ClanMessages store;
  store.SetMaxMessageSizeTo(kKept);
  // The same list is added twice, so the second round meets messages that the store has already
  // seen.
  for (int batch = 0; batch < 2; ++batch) {
    // Declared outside the reading step: when that fails, the assignment is not reached and the
    // loop below has nothing to do.
    messaging::MessageProxies entries;
    engine::TryToRead("chat",
                      [&] { entries = messaging::MessageProxy::UnserializeGenericListFromSFS(list); });
    // Requests are updated only in the second round, when the first has had the chance to store
    // them. The store gets a copy, so it does not share the object with the entries that are added
    // next.
    for (auto& entry : entries)
      if (auto request = std::dynamic_pointer_cast<messaging::MessageTeamRequestProxy>(entry);
          request && batch)
        store.UpdateTeamRequest(std::make_shared<messaging::MessageTeamRequestProxy>(*request));
    store.AddMessages(entries);
    store.RemoveChallengeWithOwnerId(1);
  }
  store.RemoveTeamRequestWithId(1);
  // At most 4 messages may be kept, and those after id 1 cannot be more than the total.
  if (store.Messages().size() > kKept || store.CountMessagesAfterMessageId(1) > store.GetTotalMessageCount())
    __builtin_trap();
}

// The response is made inside the guarded step because its constructor does the reading. The
// optional function then works on the finished response; without one, reading is the whole test.
template <class Response>
static void Read(
    const Value& reply, void (*use)(Response&) = [](Response&) {}) {
  engine::TryToRead("reply", [&] {
    Response response(SerializedGatewayMessage::UnserializeNewInstance(reply.AsTable()));
    use(response);
  });
}

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  using namespace clan;
  // Text that is not JSON becomes an empty value and still goes through all the readers.
  const Value sent = engine::ParseJson(std::string(data, size), engine::JsonNumbers::Exact).value_or(Value());
  Chat(sent);
  Read<SearchClanResponse>(sent, [](SearchClanResponse& found) { found.RankClans(); });
  Read<ClanWithMembersResponse>(sent, [](ClanWithMembersResponse& found) {
    for (ClanWithMembers& one : found.ClansWithMembers) one.RemoveMember(*one.FindMemberWithId(1));
  });
  Read<CreateClanRequestResponseData>(sent);
  Read<RetrieveSpecificClanResponse>(sent);
  Read<JoinClanResponse>(sent);
  Read<UpdateClanResponse>(sent);
  Read<ChangeRankClanMemberResponse>(sent);
  Read<RankingClanResponse>(sent);
  return 0;
}
