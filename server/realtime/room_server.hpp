#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "server/realtime/link_front.hpp"
#include "server/world/faults.hpp"

namespace server {

struct World;

// Somebody who is connected.
struct Guest {
  int id = 0;      // also the number of the connection
  int player = 0;  // the account's id; 0 while it isn't known
  int team = 0;    // the clan's
  std::string name, zone;
  int room = 0;  // 0: in none
};

// What both real-time servers do: zones, rooms, who is where. All of it happens while the world stands still.
class RoomServer {
 public:
  struct Rules {
    // Sets the guest's zone, and what else is known. Or says why they can't come in.
    std::function<std::string(Guest& guest, const engine::Value& request)> logIn;
    std::function<void(Guest& guest)> welcome;  // after the answer
    std::function<void(Guest& guest, const std::string& command, const engine::Value& request)> command;
    std::function<void(Guest& guest)> left;  // the link has ended; Find gives null already
  };
  // The name stands before its calls: "fight/login", "fight/lobby".
  RoomServer(std::string name, int port, World& world, Faults& faults, Rules rules);
  int Port() const { return _front.Port(); }
  HttpAnswer AnswerHttp(const HttpCall& call) { return _front.AnswerHttp(call); }
  void Turn(double seconds) { _front.Turn(seconds); }  // not while the world is locked

  Guest* Find(int id);                                        // null when they have gone
  Guest* GuestOf(int player);                                 // the newest link; null when there is none
  void Close(const Guest& guest) { _front.Close(guest.id); }  // they leave a moment later

  enum class Door { Open, Closed };  // closed: the server lets people in, they can't ask
  int Room(const std::string& zone, const std::string& name, Door door);  // made when there is none
  void Enter(Guest& guest, int room);
  void Leave(Guest& guest);  // the room where they are

 protected:
  void Notify(const Guest& guest, const char* notice, engine::ValueTable content);
  void NotifyRoom(int room, const char* notice, const engine::ValueTable& content,
                  const Guest* except = nullptr);

 private:
  void Hear(int client, const engine::Value& message);
  void Miss(int client);
  bool Spoil(const Guest& guest, const std::string& what, Fault fault);
  void LogIn(Guest& guest, const engine::Value& request);
  void Join(Guest& guest, const std::string& room);
  engine::Value Record(int room) const;  // with who is there

  struct RoomEntry {
    std::string zone, name;
    Door door;
  };
  std::string _name;
  World& _world;
  Faults& _faults;
  Rules _rules;
  std::map<int, Guest> _guests;
  std::vector<RoomEntry> _rooms;  // a room's id is its place, from 1
  LinkFront _front;               // last: it ends first
};

}  // namespace server
