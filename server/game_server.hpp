#pragma once
#include <functional>
#include <string>
#include <vector>

#include "server/faults.hpp"
#include "server/http_front.hpp"
#include "server/realtime/fight_server.hpp"
#include "server/realtime/social_server.hpp"
#include "server/world.hpp"

struct ConfigSite;

namespace server {

// The whole game on one machine, to play against and to test with. It runs on threads of its own from its
// making to its end.
class GameServer {
 public:
  struct Options {
    int port = 0;             // any free one
    std::string playersFile;  // empty: players are forgotten at the end
  };
  GameServer() : GameServer(Options{}) {}
  explicit GameServer(Options options);
  ~GameServer();

  int Port() const { return _front.Port(); }
  std::string Url() const { return "http://127.0.0.1:" + std::to_string(Port()) + "/"; }
  void Serve(ConfigSite& site) const;  // points a client's configuration here

  Faults faults;
  void Do(const std::function<void(World&)>& change);  // while no call is answered
  std::vector<std::string> Calls();  // actions and pages, oldest first, since it was asked last

 private:
  HttpAnswer Answer(const HttpCall& call);
  HttpAnswer Picture(const HttpCall& call);
  HttpAnswer Control(const HttpCall& call);

  World _world;
  FightServer _fight;
  SocialServer _social;
  HttpFront _front;
};

}  // namespace server
