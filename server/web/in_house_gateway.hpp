#pragma once
#include <string>
#include <vector>

#include "engine/base/value.hpp"
#include "server/web/http_front.hpp"
#include "server/world/faults.hpp"

namespace server {

struct World;

// One call of a server object, for the function that answers it.
struct InHouseCall {
  World& world;
  engine::ValueTable& player;
  engine::ValueTable parameters;
};

// Some objects answer with a flag and their data, others with a message: its data, or why there is none.
engine::ValueTable InHouseSuccess(engine::ValueTable data);
engine::ValueTable InHouseMessage(engine::ValueTable data);
engine::ValueTable InHouseErrors(const std::vector<std::string>& texts);

std::string InHouseActionOf(const HttpCall& http);
HttpAnswer AnswerInHouse(World& world, const HttpCall& http, Fault fault);

}  // namespace server
