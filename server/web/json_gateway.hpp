#pragma once
#include <string>

#include "engine/base/value.hpp"
#include "server/web/http_front.hpp"
#include "server/world/faults.hpp"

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

engine::ValueTable Success(std::initializer_list<engine::ValueTable::Entry> entries = {});
engine::ValueTable Refusal(const GatewayCall& call,
                           const std::string& textKey);  // with a text for the player

void CopyKeys(const engine::ValueTable& from, std::initializer_list<const char*> keys,
              engine::ValueTable& to);

HttpAnswer AnswerGateway(World& world, const HttpCall& call, Fault fault);

}  // namespace server
