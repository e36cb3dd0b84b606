#pragma once
#include <string>
#include <variant>
#include <vector>

#include "engine/base/value.hpp"
#include "engine/routine/event.hpp"

namespace AshvarKradel::Networking::Smartfox {

struct Room;
struct User;
struct Buddy;

// What the fight server's link tells. Commands and their arguments first, then the connection, then the
// notices that are handed on as they come.
struct SmartfoxEvents {
  using Text = const std::string&;
  using Texts = const std::vector<std::string>&;
  using Data = const engine::Value&;
  template <class... Args>
  using Event = engine::Event<Args...>;

  Event<Text /*command*/, Texts> OnCommandStringReceived;
  Event<Text /*command*/, Data> OnCommandJsonReceived;
  Event<Text /*command*/> OnCommandLost;  // it can't be read; empty when not even its name can
  Event<Text /*command*/, Data> OnCommandStringSent, OnCommandJsonSent, OnCommandXmlSent;

  Event<bool /*success*/, Text /*error*/> OnConnection;
  Event<bool /*intentionalDisconnect*/> OnConnectionError;  // true: we closed it
  Event<bool /*intentionalDisconnect*/> OnConnectionLost;   // false: it broke
  Event<bool /*success*/, Text /*name*/, Text /*error*/> OnLogin;
  Event<> OnLogout;

  Event<const User&, Data /*changed*/> OnUserVariablesUpdate;
  Event<Text, const User&, int /*room*/> OnPublicMessage;
  Event<Text, const User&, int /*room*/, int /*user*/> OnPrivateMessage;
  Event<Text> OnDebugMessage, OnAdminMessage;
  Event<Text, const User&> OnModeratorMessage;
  Event<Data, const User&> OnObjectReceived;

  Event<const std::vector<Buddy>&> OnBuddyList;
  Event<Text> OnBuddyListError;
  Event<const Buddy&> OnBuddyListUpdate;
  Event<Text /*sender*/, Text> OnBuddyPermissionRequest;
  Event<const std::vector<int>&> OnBuddyRoom;

  Event<Text> OnConfigLoadFailure;
  Event<> OnConfigLoadSuccess;
  Event<Text> OnRandomKey;
  Event<int> OnRoundTripResponse;

  Event<const std::vector<Room>&> OnRoomListUpdate;
  Event<Text> OnCreateRoomError, OnJoinRoomError;
  Event<const Room&> OnJoinRoom, OnRoomAdded, OnRoomDeleted, OnUserCountChange;
  Event<int /*room*/> OnRoomLeft;
  Event<const Room&, Data /*changed*/> OnRoomVariableUpdate;
  Event<bool /*success*/, int /*new id*/, const Room&> OnPlayerSwitched, OnSpectatorSwitched;
  Event<int /*room*/, const User&> OnUserEnterRoom;
  Event<int /*room*/, int /*user*/, Text /*name*/> OnUserLeaveRoom;
};

// The link to the fight server: matchmaking and the match itself.
struct ISmartfoxService : SmartfoxEvents {
  virtual ~ISmartfoxService() = default;

  std::string Host;
  int Port = 0;
  bool SmartConnect = false;  // fall back to HTTP when the socket can't be opened
  bool AutoJoinDefaultRoom = true;

  virtual double LastCommandSentTime() const = 0;  // on the engine's real-time clock
  virtual double LastCommandReceivedTime() const = 0;
  virtual bool IsConnecting() const = 0;
  virtual bool IsConnected() const = 0;
  virtual bool IsLogging() const = 0;
  virtual bool IsLogged() const = 0;

  virtual void Connect() = 0;  // throws while connected or connecting
  virtual void Disconnect(bool intentionalDisconnect) = 0;
  virtual void Login(const std::string& zone, const std::string& nickname,
                     const std::string& password) = 0;  // throws while logged or logging

  // To the active room, or to one given by its id or its name; the active one when there is no such room.
  using RoomChoice = std::variant<std::monostate, int, std::string>;
  virtual void SendCommandString(const std::string& moduleName, const std::string& cmd,
                                 engine::ValueList args, RoomChoice room = {}) = 0;
  virtual void SendCommandJson(const std::string& moduleName, const std::string& cmd, engine::ValueTable args,
                               RoomChoice room = {}) = 0;
  virtual void SendCommandXml(const std::string& moduleName, const std::string& cmd, engine::ValueTable args,
                              RoomChoice room = {}) = 0;
};

}  // namespace AshvarKradel::Networking::Smartfox
