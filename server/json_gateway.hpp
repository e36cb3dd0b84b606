#pragma once
#include <map>
#include <string>

#include "engine/base/value.hpp"
#include "server/faults.hpp"
#include "server/http_front.hpp"

namespace server {

struct World;

// One call of the JSON gateway, for the function that answers it.
struct GatewayCall {
  World& world;
  engine::ValueTable* player;  // null before the log-in
  engine::Value parameters;    // a list
  std::string language;
  std::string newSession;  // set by a log-in

  std::string Text(size_t position) const;  // of a parameter; empty when it is none
};

// From "Handler_command" to what answers it. Each feature has a file in calls/ that adds its own.
struct GatewayAction {
  engine::ValueTable (*answer)(GatewayCall&);
  bool needsPlayer = true;  // else it works without a session
};
using GatewayActions = std::map<std::string, GatewayAction>;
void AddCollectionCalls(GatewayActions& actions);
void AddDeckCalls(GatewayActions& actions);
void AddGameCalls(GatewayActions& actions);
void AddLoadCalls(GatewayActions& actions);
void AddLoginCalls(GatewayActions& actions);
void AddNotificationCalls(GatewayActions& actions);
void AddPlayerCalls(GatewayActions& actions);

engine::ValueTable Success(std::initializer_list<engine::ValueTable::Entry> entries = {});
engine::ValueTable Refusal(const GatewayCall& call,
                           const std::string& textKey);  // with a text for the player

HttpAnswer AnswerGateway(World& world, const HttpCall& call, Fault fault);

}  // namespace server
