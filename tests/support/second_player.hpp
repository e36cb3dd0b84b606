#pragma once
#include <memory>
#include <string>

#include "engine/base/value.hpp"
#include "engine/net/link_frames.hpp"

namespace server {
class GameServer;
}

// A scripted player's link to a real-time server. What they say has been handled when the call returns.
class ScriptedLink {
 public:
  explicit ScriptedLink(int port);
  ScriptedLink(const ScriptedLink&) = delete;
  ~ScriptedLink();

  void Send(const engine::Value& message);
  void Command(const std::string& command, engine::ValueList arguments = {});    // of the fight server
  void Request(const std::string& command, engine::ValueTable parameters = {});  // of the social server

  // These never wait. A command's table; for one that came as text, {"text": all of it}.
  engine::Value Heard(const std::string& command);  // takes the oldest of that name; none when there is none
  engine::Value Next();                             // takes the oldest; its name stands under "_cmd"

 private:
  bool Receive(bool waits);  // false when nothing came

  int _socket;
  engine::FrameReader _received;
  int _unhandled = 0;
  engine::ValueList _commands;
};

// Somebody else, who plays by a script over the real gateways and links. They need no engine, and each of
// their calls has its answer when it returns.
//   SecondPlayer bob(server, R"({"name": "Bob", "level": 5})");
//   bob.Call("Player_accepterDemandeAmi", {player.Id});
class SecondPlayer {
 public:
  explicit SecondPlayer(server::GameServer& server, std::string_view state = R"({"name": "Bob"})");
  ~SecondPlayer();

  int32_t id = 0;
  std::string token;  // for the real-time servers
  std::string language = "fr";

  engine::Value Call(const std::string& action, const engine::ValueList& parameters = {});
  bool Succeeds(const std::string& action, const engine::ValueList& parameters = {});
  engine::Value InHouse(const std::string& object, const std::string& method,
                        engine::ValueTable parameters = {});
  engine::Value Page(const std::string& path);  // one that is JSON: "tick_amis_v2.php"
  engine::Value StartUpData() { return Call("Load_get_datas", {"Desktop", "production"}); }

  // Opened and logged in at first use.
  ScriptedLink& Fight();
  ScriptedLink& Social();
  void CloseLinks();  // and waits until the servers have noticed

  // A match between friends: who challenges or accepts then waits in the lobby.
  void Challenge(int32_t friendId);
  void WaitForChallenge(const engine::Value& reply);  // of one of these two calls

 private:
  using Form = std::initializer_list<std::pair<const char*, std::string>>;
  std::string Post(const std::string& path, Form form = {});

  server::GameServer& _server;
  std::shared_ptr<void> _browser;  // keeps the cookie
  std::unique_ptr<ScriptedLink> _fight, _social;
};
