#pragma once
#include <map>

#include "engine/object/component.hpp"
#include "networking/realtime/i_smartfox_service.hpp"
#include "networking/realtime/rq_rp.hpp"
#include "networking/realtime/zone_client.hpp"
#include "system/registry/service.hpp"

namespace AshvarKradel::Networking::Smartfox {

// The link to the fight server. It has one connection after the other, for the whole run.
class SmartfoxService : public engine::Component,
                        public IService,
                        public ISmartfoxService,
                        public VqCommands {
 public:
  void OnInitialize() override;
  void OnFixedUpdate() override { _client.Pump(); }

  double LastCommandSentTime() const override { return _lastCommandSentTime; }
  double LastCommandReceivedTime() const override { return _lastCommandReceivedTime; }
  bool IsConnecting() const override { return _client.IsConnecting(); }
  bool IsConnected() const override { return _client.IsConnected(); }
  bool IsLogging() const override { return _isLogging; }
  bool IsLogged() const override { return _isLogged; }

  void Connect() override;
  void Disconnect(bool intentionalDisconnect) override;
  void Login(const std::string& zone, const std::string& nickname, const std::string& password) override;

  void SendCommandString(const std::string& moduleName, const std::string& cmd, engine::ValueList args,
                         RoomChoice room = {}) override;
  void SendCommandJson(const std::string& moduleName, const std::string& cmd, engine::ValueTable args,
                       RoomChoice room = {}) override;
  void SendCommandXml(const std::string& moduleName, const std::string& cmd, engine::ValueTable args,
                      RoomChoice room = {}) override;

  void ProcessCommandString(const std::string& command, const std::vector<std::string>& data);
  void ProcessCommandJson(const std::string& command, const engine::Value& data);
  void ProcessCommandXml(const std::string& /*command*/, const engine::Value& /*data*/) {}

  ZoneClient& Client() { return _client; }

  // Of a user in that room, and from what the server told about the user before. None without such a room.
  engine::Value getUserVariableFromId(int id, const std::string& varName, RoomChoice room = {}) const;
  engine::Value getUserVariablesFromId(int userId, RoomChoice room = {}) const;  // a table

 private:
  std::shared_ptr<Room> Choose(const RoomChoice& choice) const;
  bool Send(const std::string& moduleName, const std::string& cmd, const engine::Value& args,
            const char* format, const RoomChoice& room);

  void OnClientConnection(bool success, const std::string& error);
  void OnClientEnd(bool intentional, const std::string& error);
  void OnClientNotice(const std::string& kind, const engine::Value& notice);
  void OnClientLogin(const engine::Value& notice);
  void OnClientLoginError(const engine::Value& notice);
  void OnClientLogout(const engine::Value& notice);
  void OnClientRoomList(const engine::Value& notice);
  void OnClientUserVariables(const engine::Value& notice);
  void OnExtensionReply(const engine::Value& notice);
  void EndLogin(bool success, const std::string& name, const std::string& error);

  ZoneClient _client;
  std::map<int, engine::ValueTable> _userVariables;  // by the user's id
  double _lastCommandSentTime = 0, _lastCommandReceivedTime = 0;
  bool _isLogging = false, _isLogged = false;
};

}  // namespace AshvarKradel::Networking::Smartfox
