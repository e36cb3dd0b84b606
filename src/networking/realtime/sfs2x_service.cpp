#include "networking/realtime/sfs2x_service.hpp"

#include <map>

#include "networking/realtime/i_social_listener.hpp"
#include "networking/realtime/i_team_message_reader.hpp"
#include "system/registry/registry.hpp"

namespace AshvarKradel::Networking::sfs2x {

using engine::Value;
using engine::ValueTable;
using Listener = ISocialListener;

static const char* const kSocialZone = "AshvarKradel_Social";
static constexpr int kJoinedRoom = -1;

void Sfs2XService::OnInitialize() {
  zolvek::system::Register<ISfs2XService>(this);
}

void Sfs2XService::AddListener(ISocialListener* internalListener) {
  _listeners.push_back(internalListener);
}

// In the order in which they were added.
template <class Method, class... Args>
void Sfs2XService::Tell(Method method, const Args&... args) {
  auto listeners = _listeners;
  for (auto& listener : listeners)
    if (listener) ((*listener).*method)(args...);
}

// ---- the connection

ValueTable Sfs2XService::SpecificLoginParams(ValueTable args) {
  args.Set("target_zone", kSocialZone);
  return args;
}

void Sfs2XService::OnLoginSuccess(const std::string& zone, const Value& evt) {
  Trace("on login success : " + zone);
  Tell(&Listener::OnLoginSuccess, zone, evt);
}

void Sfs2XService::OnLoginFail(const std::string& zone, const std::string& reason, const Value& evt) {
  Tell(&Listener::OnLoginFailed, zone, reason, evt);
}

void Sfs2XService::OnConnectionLost(const Value& evt) {
  SfsBase2X::OnConnectionLost(evt);
  Tell(&Listener::OnConnectionLost, evt);
}

void Sfs2XService::OnUserEnterRoom(const Value& evt) {
  SfsBase2X::OnUserEnterRoom(evt);
  _onUserEnterRoom();
}

void Sfs2XService::OnUserExitRoom(const Value& evt) {
  SfsBase2X::OnUserExitRoom(evt);
  _onUserExitRoom();
}

int Sfs2XService::GetTeamMembersCount() const {
  auto room = GetCurrentRoom();
  return room ? int(room->Users.size()) : 0;
}

// ---- what the player does

void Sfs2XService::SendMessageToClan(const std::string& message) {
  executeServerCommand(RQ_SEND_TEAM_MESSAGE, Value::Table({{"message", message}, {"db", true}}), kJoinedRoom);
}
void Sfs2XService::AcceptTeamRequest(int teamRequestId) {
  executeServerCommand(RQ_ACCEPT_TEAM_REQUEST, Value::Table({{"request_id", teamRequestId}}), kJoinedRoom);
}
void Sfs2XService::RejectTeamRequest(int teamRequestID) {
  executeServerCommand(RQ_REJECT_TEAM_REQUEST, Value::Table({{"request_id", teamRequestID}}), kJoinedRoom);
}
void Sfs2XService::SendCancelChallenge() {
  executeServerCommand(RQ_CANCEL_CHALLENGE, Value::Table(), kJoinedRoom);
}
void Sfs2XService::SendCreateChallenge(const std::string& challengeText) {
  executeServerCommand(RQ_CREATE_CHALLENGE, Value::Table({{"text", challengeText}}), kJoinedRoom);
}
void Sfs2XService::SendAcceptChallenge(int challengeOwnerPlayerID) {
  executeServerCommand(RQ_ACCEPT_CHALLENGE, Value::Table({{"challenge_owner_id", challengeOwnerPlayerID}}),
                       kJoinedRoom);
}
void Sfs2XService::SendLastMessageIDSeen(int lastMessageID) {
  executeServerCommand(RQ_LAST_MESSAGE_ID_SEEN, Value::Table({{"message_id", lastMessageID}}), kJoinedRoom);
}
void Sfs2XService::SendRequestEntityCreate(int entityID) {
  executeServerCommand(RQ_REQUEST_ENTITY_CREATE, Value::Table({{"entity_id", entityID}}), kJoinedRoom);
}
void Sfs2XService::SendRequestEntityGive(int64_t requestEntityID) {
  executeServerCommand(RQ_REQUEST_ENTITY_GIVE, Value::Table({{"request_entity_id", requestEntityID}}),
                       kJoinedRoom);
}

// ---- what the server says

static int IntOrZero(const Value& value) {
  return value.IsNone() ? 0 : value.AsInt();
}

void Sfs2XService::HandleCmd(const std::string& cmd, const Value& param) {
  static const std::map<std::string_view, void (Listener::*)()> plain = {
      {RP_CHALLENGE_CREATED, &Listener::OnCreateChallengeSuccess},
      {RQ_CREATE_CHALLENGE_FAILED, &Listener::OnCreateChallengeFailed},
      {RQ_ALREADY_WAITING_CHALLENGE, &Listener::OnChallengeAlreadyWaiting},
      {RP_PREPARE_CHALLENGE, &Listener::OnPrepareChallenge},
      {RP_CHALLENGE_ALREADY_STARTED, &Listener::OnjoinChallengeFailed},
      {RP_CANCEL_CHALLENGE_SUCCESS, &Listener::onCancelChallengeSuccess},
      {RP_CANCEL_CHALLENGE_FAILED, &Listener::onCancelChallengeFailed},
      {RP_ACCEPT_TEAM_REQUEST_SUCCESS, &Listener::OnAcceptTeamRequestSuccess},
      {RP_ACCEPT_TEAM_REQUEST_FAILED, &Listener::OnAcceptTeamRequestFailed},
      {RP_REJECT_TEAM_REQUEST_SUCCESS, &Listener::OnRejectTeamRequestSuccess},
      {RP_REJECT_TEAM_REQUEST_FAILED, &Listener::OnRejectTeamRequestFailed},
  };
  static const std::map<std::string_view, std::pair<const char*, void (Listener::*)(int)>> withNumber = {
      {RP_CHALLENGE_READY, {"challenge_id", &Listener::OnChallengeReady}},
      {RP_CHALLENGE_MESSAGE_REMOVED, {"player_owner_id", &Listener::OnChallengeRemove}},
      {RP_TEAM_REQUEST_MESSAGE_REMOVED, {"message_team_request_id", &Listener::OnRemoveTeamRequestMessage}},
  };
  if (auto found = plain.find(cmd); found != plain.end()) return Tell(found->second);
  if (auto found = withNumber.find(cmd); found != withNumber.end())
    return Tell(found->second.second, IntOrZero(param[found->second.first]));
  if (cmd == RP_NO_TEAM) return Disconnect();
  if (cmd == RP_MSGS_RECEIVED) return TellMessages(param["team_messages"]);
  if (cmd == RP_TEAM_REQUEST_MESSAGE_UPDATED) {
    auto request = zolvek::system::Get<ITeamMessageReader>()->ReadTeamRequest(param["message_team_request"]);
    Tell(&Listener::OnUpdateTeamRequestMessage, request);
  }
}

// Each listener gets messages of its own, to change as it likes.
void Sfs2XService::TellMessages(const Value& list) {
  auto reader = zolvek::system::Get<ITeamMessageReader>();
  auto listeners = _listeners;
  for (auto& listener : listeners)
    if (listener) listener->OnReceiveTeamMessages(reader->ReadMessages(list));
}

}  // namespace AshvarKradel::Networking::sfs2x
