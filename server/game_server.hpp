#pragma once
#include <functional>
#include <string>
#include <thread>
#include <vector>

#include "server/realtime/fight_server.hpp"
#include "server/realtime/social_server.hpp"
#include "server/web/http_front.hpp"
#include "server/world/faults.hpp"
#include "server/world/world.hpp"

struct ConfigSite;

namespace server {

// The whole game on one machine, to play against and to test with. It runs on threads of its own from its
// making to its end.
class GameServer {
 public:
  struct Options {
    int port = 0;                // any free one
    std::string playersFile;     // empty: players are forgotten at the end
    bool turnsItsClock = false;  // else its time stands still between two turns by hand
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

  // A player's state as JSON, see world/player_state.hpp.
  void StartPlayersAs(std::string_view state);  // all who come from now on
  void PutInState(int32_t player, std::string_view state);

  void PutClockForward(double seconds);  // by hours or days: what falls due is done, and no link suffers
  static void TurnAll(double seconds);   // the clocks of this program's servers that are turned by hand
  static bool WaitsForTurns();           // one of them keeps an answer back until its clock has gone on

 private:
  void Turn(double seconds);
  void TurnWithTheDevice(std::stop_token stop);
  HttpAnswer Answer(const HttpCall& call);
  HttpAnswer AnswerFreely(const std::string& name, const std::function<HttpAnswer()>& make);
  HttpAnswer Sent(HttpAnswer answer, const Faults::Planned& taken);
  HttpAnswer Control(const HttpCall& call);
  int32_t NewestPlayer();

  World _world;
  double _clockIsHeldFor = 0;  // seconds; under the world's lock
  FightServer _fight;
  SocialServer _social;
  HttpFront _front;
  std::jthread _clockwork;
};

}  // namespace server
