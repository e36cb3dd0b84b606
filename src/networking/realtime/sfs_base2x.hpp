#pragma once
#include "engine/object/component.hpp"
#include "networking/realtime/i_sfs2x_service.hpp"
#include "networking/realtime/rq_rp.hpp"
#include "networking/realtime/zone_client.hpp"

namespace AshvarKradel::Networking::sfs2x {

// Connects to the social server, logs in with the player's token, and keeps the connection alive. A notice is
// the table that the client got, with its parameters by name.
class SfsBase2X : public engine::Component, public ISfs2XService, public VqCommands {
 public:
  static constexpr const char* RQ_PING = "ping";
  static constexpr const char* RP_PONG = "pong";
  static constexpr const char* RQ_LOBBY_NEW_LOGIN = "lobby";

  void OnFixedUpdate() override;

  virtual void Connect(const std::string& hostname, int serverPortTCP, int serverPortWS);
  void Disconnect();
  // For a client that is in the middle of telling something.
  engine::Routine DisconnectNextFrame(std::shared_ptr<Smartfox::ZoneClient> client);
  bool IsConnected() const override { return _client && _client->IsConnected(); }
  bool IsLogged() const override { return _logged; }
  void Login() override;

  // Without parameters an empty table goes out. -1 is the room joined last.
  virtual void ExecuteServerCommandToZone(const std::string& cmd, const engine::Value& args);
  virtual void executeServerCommand(const std::string& cmd, const engine::Value& args, int roomId);

  void EnableAutoPing();
  void DisableAutoPing();
  void HandleConnectionTimeout();

  double GetLastServerResponseTime() const { return _lastServerResponseTime; }
  double GetLastServerResponseTimeExceptPingPong() const { return _lastServerResponseTimeExceptPingPong; }
  double GetLastClientRequestTimeExceptPingPong() const { return _lastClientRequestTimeExceptPingPong; }
  std::shared_ptr<Smartfox::Room> GetCurrentRoom() const { return _currentRoom; }
  int GetUserId() const { return _client ? _client->Me.Id : 0; }
  std::shared_ptr<Smartfox::ZoneClient> GetSmartfox() const { return _client; }

  // For the service built on this one.
  virtual void HandleCmd(const std::string& /*cmd*/, const engine::Value& /*param*/) {}
  virtual void OnLoginSuccess(const std::string& /*zone*/, const engine::Value& /*evt*/) {}
  virtual void OnLoginFail(const std::string& /*zone*/, const std::string& /*reason*/,
                           const engine::Value& /*evt*/) {}
  virtual engine::ValueTable SpecificLoginParams(engine::ValueTable args) { return args; }

  virtual void OnJoinRoom(const engine::Value& evt);
  virtual void OnJoinRoomError(const engine::Value& evt);
  virtual void OnUserEnterRoom(const engine::Value& evt);
  virtual void OnUserExitRoom(const engine::Value& evt);
  virtual void OnLogout(const engine::Value& evt);
  virtual void OnExtensionResponse(const engine::Value& evt);
  virtual void OnPingPong(const engine::Value& evt);
  virtual void OnConnectionRetry(const engine::Value& evt);
  virtual void OnConnectionResume(const engine::Value& evt);
  virtual void OnConnectionLost(const engine::Value& evt);

 protected:
  void Trace(const std::string& text) const;
  bool _debug = true;  // traces go to the log
  std::string _debugName = "SFS2X";

 private:
  void OnClientConnection(bool success, const std::string& error);
  void OnClientEnd(bool intentional, const std::string& error);
  void OnClientNotice(const std::string& kind, const engine::Value& notice);
  void OnClientLog(engine::LogLevel level, const std::string& text);
  void OnClientLogin(const engine::Value& evt);
  void OnClientLoginError(const engine::Value& evt);
  void OnClientMessage(const engine::Value& evt);
  void PrivateHandleCmd(const std::string& cmd);
  void DropClient();
  std::string RoomName() const;
  void StampRequest(const std::string& cmd);
  engine::Routine KeepAlive();

  std::shared_ptr<Smartfox::ZoneClient> _client;  // of this connection; null without one
  std::shared_ptr<Smartfox::Room> _currentRoom;
  bool _logged = false;
  engine::RoutineHandle _keepAlive;
  bool _keptAliveBeforeRetry = false;
  double _lastServerResponseTime = 0;
  double _lastServerResponseTimeExceptPingPong = 0, _lastClientRequestTimeExceptPingPong = 0;
};

}  // namespace AshvarKradel::Networking::sfs2x
