#pragma once
#include <deque>
#include <optional>

#include "engine/net/server_link.hpp"
#include "engine/routine/event.hpp"
#include "networking/realtime/zone_records.hpp"

namespace AshvarKradel::Networking::Smartfox {

// One user of a real-time server: logs into a zone, joins a room, sends commands and hears notices. Both
// links of the game are built on it. All events come from Pump.
//
// Messages are tables. A request names itself under "do": "login", "join", "command". A notice names itself
// under "notice"; those that change what is known here are listed in the .cpp.
class ZoneClient : public engine::Object {
 public:
  using Text = const std::string&;

  engine::Event<bool /*success*/, Text /*error*/> _connection;  // an attempt has ended
  engine::Event<bool /*intentional*/, Text /*error*/> _end;     // of a connection, or of an attempt
  engine::Event<Text /*kind*/, const engine::Value& /*notice*/> _notice;
  engine::Event<engine::LogLevel, Text> _log;  // names what comes and goes, never what is in it

  void Connect(engine::ServerLink::Address address);
  void Disconnect(bool intentional);  // at once; the event follows
  void Pump();
  void Hear(const engine::LinkNews& news);  // Pump passes on what has come
  bool IsConnecting() const { return _link && _connecting; }
  bool IsConnected() const { return _link && !_connecting; }

  // Without an answer in time the connection ends.
  void Login(Text zone, Text name, Text password, engine::ValueTable parameters = {});
  void JoinRoom(Text name);
  void AnswerCame() { _answerDue.reset(); }  // to one of them, in a way that only the caller knows

  // To a room, or to the whole zone. What the server wants to know besides stands in more.
  void SendCommand(Text command, engine::Value parameters, const Room* room, engine::ValueTable more = {});

  std::shared_ptr<Room> ActiveRoom() const { return _activeRoom; }
  std::shared_ptr<Room> FindRoom(int id) const;
  std::shared_ptr<Room> FindRoom(Text name) const;

  User Me;
  std::string DefaultZone;
  // A heartbeat goes out each second, and the connection ends when the server has been silent for twenty, or
  // has left a command waiting for as long.
  bool WatchesServer = false;

 private:
  struct Sent {
    double at;
    bool isHeartbeat;
  };
  bool IsAnswerOverdue() const;
  void KeepHeartBeating();
  void Send(const engine::Value& request);
  void End(Text error);
  void Forget();

  void Keep(Text kind, const engine::Value& notice);
  void OnLogin(const engine::Value& notice);
  void OnLogout(const engine::Value& notice);
  void OnRefusal(const engine::Value& notice);
  void OnRoomList(const engine::Value& notice);
  void OnRoomAdded(const engine::Value& notice);
  void OnRoomDeleted(const engine::Value& notice);
  void OnJoinRoom(const engine::Value& notice);
  void OnLeaveRoom(const engine::Value& notice);
  void OnUserEnterRoom(const engine::Value& notice);
  void OnUserLeaveRoom(const engine::Value& notice);
  void OnUserVariables(const engine::Value& notice);

  std::shared_ptr<engine::ServerLink> _link;
  bool _connecting = false;
  std::optional<bool> _asked;        // to end; true: by the player's own doing
  std::optional<double> _answerDue;  // on the engine's real-time clock
  std::deque<Sent> _unhandled;       // the messages that the server isn't done with
  double _lastSentAt = 0, _lastHeardAt = 0;

  std::vector<std::shared_ptr<Room>> _rooms;
  std::shared_ptr<Room> _activeRoom;
};

}  // namespace AshvarKradel::Networking::Smartfox
