#pragma once
#include "networking/realtime/sfs_base2x.hpp"
#include "system/registry/service.hpp"

namespace AshvarKradel::Networking::sfs2x {

// The social link as the rest of the game sees it: clan chat and clan challenges.
class Sfs2XService : public SfsBase2X, public IService {
 public:
  static constexpr const char* RQ_CREATE_CHALLENGE = "CREATE_CHALLENGE";
  static constexpr const char* RQ_CREATE_CHALLENGE_FAILED = "CREATE_CHALLENGE_FAILED";
  static constexpr const char* RQ_ALREADY_WAITING_CHALLENGE = "ALREADY_WAITING_CHALLENGE";
  static constexpr const char* RP_CHALLENGE_CREATED = "CHALLENGE_CREATED";
  static constexpr const char* RQ_SEND_TEAM_MESSAGE = "CLI_SEND_MESSAGE";
  static constexpr const char* RQ_ACCEPT_CHALLENGE = "JOIN_CHALLENGE";
  static constexpr const char* RP_MSGS_RECEIVED = "TEAM_MSGS_RECEIVE";
  static constexpr const char* RP_PREPARE_CHALLENGE = "PREP_CHALENGE";
  static constexpr const char* RP_CHALLENGE_READY = "CHALLENGE_READY";
  static constexpr const char* RP_CHALLENGE_ALREADY_STARTED = "CHALLENGE_ALREADY_STARTED";
  static constexpr const char* RP_CHALLENGE_MESSAGE_REMOVED = "RM_CHALLENGE_MESSAGE";
  static constexpr const char* RQ_REQUEST_GAME_CLAN_PVP = "RQ_REQUEST_GAME_CLAN_PVP";
  static constexpr const char* RQ_ACCEPT_TEAM_REQUEST = "RQ_ACCEPT_TEAM_REQUEST";
  static constexpr const char* RQ_REJECT_TEAM_REQUEST = "RQ_REJECT_TEAM_REQUEST";
  static constexpr const char* RP_ACCEPT_TEAM_REQUEST_SUCCESS = "RP_ACCEPT_TEAM_REQUEST_SUCCESS";
  static constexpr const char* RP_REJECT_TEAM_REQUEST_SUCCESS = "RP_REJECT_TEAM_REQUEST_SUCCESS";
  static constexpr const char* RP_ACCEPT_TEAM_REQUEST_FAILED = "RP_ACCEPT_TEAM_REQUEST_FAILED";
  static constexpr const char* RP_REJECT_TEAM_REQUEST_FAILED = "RP_REJECT_TEAM_REQUEST_FAILED";
  static constexpr const char* RP_TEAM_REQUEST_MESSAGE_REMOVED = "RM_TEAM_REQUEST_MESSAGE";
  static constexpr const char* RP_TEAM_REQUEST_MESSAGE_UPDATED = "UP_TEAM_REQUEST_MESSAGE";
  static constexpr const char* RQ_CANCEL_CHALLENGE = "CANCEL_CHALLENGE";
  static constexpr const char* RP_CANCEL_CHALLENGE_SUCCESS = "CANCEL_CHALLENGE_SUCCESS";
  static constexpr const char* RP_CANCEL_CHALLENGE_FAILED = "CANCEL_CHALLENGE_FAILED";
  static constexpr const char* RP_NOT_EXPECTED_IN_THIS_CHALLENGE = "not_expected_in_this_challenge";
  static constexpr const char* RP_CHALLENGE_NOT_FOUND = "challenge_not_found";
  static constexpr const char* RP_NO_TEAM = "no-team";
  static constexpr const char* RQ_LAST_MESSAGE_ID_SEEN = "RQ_LAST_MSG_SEEN";
  static constexpr const char* RQ_REQUEST_ENTITY_CREATE = "RQ_REQUEST_ENTITY_CREATE";
  static constexpr const char* RP_REQUEST_ENTITY_CREATE_SUCCESS = "RP_REQUEST_ENTITY_CREATE_SUCCESS";
  static constexpr const char* RP_REQUEST_ENTITY_CREATE_FAILED = "RP_REQUEST_ENTITY_CREATE_FAILED";
  static constexpr const char* RQ_REQUEST_ENTITY_GIVE = "RQ_REQUEST_ENTITY_GIVE";
  static constexpr const char* RP_REQUEST_ENTITY_UPDATE = "RP_REQUEST_ENTITY_UPDATE";
  static constexpr const char* RP_REQUEST_ENTITY_REMOVE = "RP_REQUEST_ENTITY_REMOVE";
  static constexpr const char* RP_REQUEST_ENTITY_GIVE_SUCCESS = "RP_REQUEST_ENTITY_GIVE_SUCCESS";
  static constexpr const char* RP_REQUEST_ENTITY_GIVE_FAILED = "RP_REQUEST_ENTITY_GIVE_FAILED";
  static constexpr const char* RP_REQUEST_GAME_CLAN_PVP_SUCCESS = "RP_REQUEST_GAME_CLAN_PVP_SUCCESS";
  static constexpr const char* RP_REQUEST_GAME_CLAN_PVP_FAILED = "RP_REQUEST_GAME_CLAN_PVP_FAILED";

  void OnInitialize() override;

  void AddListener(ISocialListener* internalListener) override;
  void ConnectToSmartfox() override { Connect(Host, TCPPort, WebsocketPort); }
  void DisconnectSmartfox() override { Disconnect(); }

  void SendMessageToClan(const std::string& message) override;
  void SendLastMessageIDSeen(int lastMessageID) override;
  void SendRequestEntityCreate(int entityID) override;
  void SendRequestEntityGive(int64_t requestEntityID) override;
  void SendCreateChallenge(const std::string& challengeText) override;
  void SendCancelChallenge() override;
  void SendAcceptChallenge(int challengeOwnerPlayerID) override;
  void AcceptTeamRequest(int teamRequestId) override;
  void RejectTeamRequest(int teamRequestID) override;

  int GetTeamMembersCount() const override;
  engine::Event<>& OnUserEnterRoomEvent() override { return _onUserEnterRoom; }
  engine::Event<>& OnUserExitRoomEvent() override { return _onUserExitRoom; }

  engine::ValueTable SpecificLoginParams(engine::ValueTable args) override;
  void OnLoginSuccess(const std::string& zone, const engine::Value& evt) override;
  void OnLoginFail(const std::string& zone, const std::string& reason, const engine::Value& evt) override;
  void OnConnectionLost(const engine::Value& evt) override;
  void OnUserEnterRoom(const engine::Value& evt) override;
  void OnUserExitRoom(const engine::Value& evt) override;
  void HandleCmd(const std::string& cmd, const engine::Value& param) override;

 private:
  template <class Method, class... Args>
  void Tell(Method method, const Args&... args);

  void TellMessages(const engine::Value& list);

  std::vector<engine::Ref<ISocialListener>> _listeners;
  engine::Event<> _onUserEnterRoom, _onUserExitRoom;
};

}  // namespace AshvarKradel::Networking::sfs2x
