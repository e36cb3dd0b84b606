#include "server/realtime/room_server.hpp"

#include "engine/base/log.hpp"
#include "engine/net/link_frames.hpp"
#include "server/realtime/bystanders.hpp"
#include "server/world/world.hpp"

namespace server {

using engine::Value;
using engine::ValueTable;

RoomServer::RoomServer(std::string name, int port, World& world, Faults& faults, Rules rules)
    : _name(std::move(name)),
      _world(world),
      _faults(faults),
      _rules(std::move(rules)),
      _front(port, {[this](int client, const Value& message) { Hear(client, message); },
                    [this](int client) { Miss(client); }}) {}

static std::string TextOf(const Value& value) {
  auto* text = value.Text();
  return text ? *text : "";
}

void RoomServer::Hear(int client, const Value& message) {
  std::string what = TextOf(message["do"]), command = TextOf(message["command"]);
  std::string call = _name + "/" + (what == "command" ? command : what);
  Fault fault = _faults.Take(call).fault;

  std::lock_guard lock(_world.mutex);
  if (!_world.fight) return;  // the servers are starting or ending
  _world.Note(call);
  Guest& guest = _guests[client];
  guest.id = client;
  if (Spoil(guest, what, fault)) return;
  if (what == "login") LogIn(guest, message);
  if (guest.zone.empty()) return;
  if (what == "join") Join(guest, TextOf(message["room"]));
  if (what == "command") _rules.command(guest, command, message);
  _world.Save();
}

void RoomServer::Miss(int client) {
  std::lock_guard lock(_world.mutex);
  auto gone = _guests.extract(client);
  if (!gone || !_world.fight) return;
  Leave(gone.mapped());
  try {
    _rules.left(gone.mapped());
  } catch (const std::exception& error) {
    engine::LogError("server: leaving " + _name + ": " + error.what());
  }
  _world.Save();
}

Guest* RoomServer::Find(int id) {
  auto found = _guests.find(id);
  return found == _guests.end() ? nullptr : &found->second;
}

Guest* RoomServer::GuestOf(int player) {
  for (auto guest = _guests.rbegin(); guest != _guests.rend(); ++guest)
    if (player && guest->second.player == player) return &guest->second;
  return nullptr;
}

// True when the fault took the answer's place.
bool RoomServer::Spoil(const Guest& guest, const std::string& what, Fault fault) {
  if (fault == Fault::None || fault == Fault::Late || fault == Fault::LateAnswer) return false;
  if (fault == Fault::Garbage) _front.SendBytes(guest.id, engine::WriteFrame("{\"notice\": \"lo\x01\xff"));
  if (fault == Fault::Refuse && what != "command")
    Notify(guest, what == "login" ? "loginError" : "joinRoomError",
           {{"zone", guest.zone}, {"errorMessage", "not now"}});
  if (fault == Fault::Cut)
    _front.SendBytes(guest.id, engine::WriteFrame("{\"notice\": \"login\"}").substr(0, 9));
  if (fault == Fault::Cut || fault == Fault::HangUp || fault == Fault::LoseSession) _front.Close(guest.id);
  return true;
}

// ---- people

static Value RecordOf(const Guest& guest) {
  return Value::Table({{"id", guest.id}, {"name", guest.name}});
}

void RoomServer::LogIn(Guest& guest, const Value& request) {
  Leave(guest);
  std::string refusal = _rules.logIn(guest, request);
  if (!refusal.empty())
    return Notify(guest, "loginError", {{"zone", request["zone"]}, {"errorMessage", refusal}});
  Notify(guest, "login", {{"zone", guest.zone}, {"user", RecordOf(guest)}});
  Value rooms = Value::List();
  for (size_t i = 0; i < _rooms.size(); ++i)
    if (_rooms[i].zone == guest.zone && _rooms[i].door == Door::Open)
      rooms.AsList().push_back(Value::Table({{"id", int32_t(i + 1)}, {"name", _rooms[i].name}}));
  Notify(guest, "roomList", {{"rooms", rooms}});
  if (_rules.welcome) _rules.welcome(guest);
}

void RoomServer::Notify(const Guest& guest, const char* notice, ValueTable content) {
  content.Set("notice", notice);
  _front.Send(guest.id, std::move(content));
}

// ---- rooms

int RoomServer::Room(const std::string& zone, const std::string& name, Door door) {
  for (size_t i = 0; i < _rooms.size(); ++i)
    if (_rooms[i].zone == zone && _rooms[i].name == name) return int(i + 1);
  _rooms.push_back({zone, name, door});
  return int(_rooms.size());
}

void RoomServer::Join(Guest& guest, const std::string& name) {
  for (size_t i = 0; i < _rooms.size(); ++i)
    if (_rooms[i].zone == guest.zone && _rooms[i].name == name && _rooms[i].door == Door::Open)
      return Enter(guest, int(i + 1));
  Notify(guest, "joinRoomError", {{"errorMessage", "there is no such room"}});
}

void RoomServer::Enter(Guest& guest, int room) {
  Leave(guest);
  guest.room = room;
  Notify(guest, "joinRoom", {{"room", Record(room)}});
  NotifyRoom(room, "userEnterRoom", {{"room", room}, {"user", RecordOf(guest)}}, &guest);
}

void RoomServer::Leave(Guest& guest) {
  int room = std::exchange(guest.room, 0);
  if (room) NotifyRoom(room, "userLeaveRoom", {{"room", room}, {"user", RecordOf(guest)}});
}

void RoomServer::NotifyRoom(int room, const char* notice, const ValueTable& content, const Guest* except) {
  for (auto& [client, guest] : _guests)
    if (guest.room == room && &guest != except) Notify(guest, notice, content);
}

Value RoomServer::Record(int room) const {
  Value users = Value::List();
  for (auto& [client, guest] : _guests)
    if (guest.room == room) users.AsList().push_back(RecordOf(guest));
  const std::string& name = _rooms[size_t(room - 1)].name;
  for (const Guest& bystander : _world.Memory<Bystanders>().byRoomName[name])
    users.AsList().push_back(RecordOf(bystander));
  return Value::Table({{"id", room}, {"name", name}, {"users", users}});
}

}  // namespace server
