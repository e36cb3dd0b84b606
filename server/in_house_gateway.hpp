#pragma once
#include <map>
#include <string>

#include "engine/base/value.hpp"
#include "server/faults.hpp"
#include "server/http_front.hpp"

namespace server {

struct World;

// One call of a server object, for the function that answers it with its data.
struct InHouseCall {
  const World& world;
  engine::ValueTable parameters;
};

// From "Class_method" to what answers it.
using InHouseActions = std::map<std::string, engine::ValueTable (*)(InHouseCall&)>;
void AddClanCalls(InHouseActions& actions);

std::string InHouseActionOf(const HttpCall& http);
HttpAnswer AnswerInHouse(const World& world, const HttpCall& http, Fault fault);

}  // namespace server
