#pragma once
#include <map>
#include <stdexcept>
#include <string>
#include <vector>

#include "server/web/in_house_gateway.hpp"
#include "server/web/json_gateway.hpp"
#include "server/web/pages.hpp"
#include "server/web/pictures.hpp"
#include "server/world/world.hpp"

namespace server {

struct FightCall;
struct Guest;
struct MatchEnd;
struct SocialCall;

template <class T>
class ByName {
 public:
  void Add(const std::string& name, T one) {
    if (!_all.emplace(name, one).second) throw std::logic_error(name + " is added twice");
  }
  const T* Find(const std::string& name) const {
    auto found = _all.find(name);
    return found == _all.end() ? nullptr : &found->second;
  }

 private:
  std::map<std::string, T> _all;
};

// All that the servers can do. Each feature has a folder, and in it one function that adds its own here.
struct Features {
  // ---- what answers
  ByName<ValueTable (*)(GatewayCall&)> calls;           // "Handler_command", of a player
  ByName<ValueTable (*)(GatewayCall&)> callsOfAnybody;  // these work without a session
  ByName<ValueTable (*)(InHouseCall&)> inHouseCalls;    // "Class_method"
  ByName<HttpAnswer (*)(PageCall&)> pages;              // "/page.php", or "/folder/" for all in it
  ByName<PictureRecipe> pictures;                       // by the category
  ByName<void (*)(FightCall&)> fightCommands;
  ByName<void (*)(SocialCall&)> socialCommands;
  ByName<void (*)(World&, const std::string& text)> controls;  // "/control?name=text"

  // ---- keys in the replies that all features share
  std::vector<void (*)(GatewayCall&, ValueTable&reply)> startUpReply, menuReply, endGameReply;
  std::vector<void (*)(World&, const ValueTable& player, ValueTable& reply)> profileReply;

  // ---- who hears of what happens
  std::vector<void (*)(World&)> start;                          // the residents are there by then
  std::vector<void (*)(World&, ValueTable& player)> newPlayer;  // also a resident
  std::vector<void (*)(MatchEnd&)> matchEnded;
  std::vector<void (*)(World&, Guest&)> fightLeft, socialWelcome, socialLeft;

  // ---- what a player can be given
  ByName<void (*)(World&, ValueTable& player, const Value& entry)> rewards;  // by the entry's "type"
  ByName<void (*)(World&, ValueTable& player, const Value& wanted)> states;  // by the key of a state
};

const Features& AllFeatures();

}  // namespace server
