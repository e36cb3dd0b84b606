#include "server/in_house_gateway.hpp"

#include "networking/vexl/format/serializer.hpp"
#include "server/world.hpp"

namespace server {

using engine::Value;
using engine::ValueTable;

static const InHouseActions& Actions() {
  static const InHouseActions actions = [] {
    InHouseActions all;
    AddClanCalls(all);
    return all;
  }();
  return actions;
}

std::string InHouseActionOf(const HttpCall& http) {
  return http.Field("t") + "_" + http.Field("m");
}

static ValueTable Answer(const World& world, const HttpCall& http, Fault fault) {
  auto action = Actions().find(InHouseActionOf(http));
  bool refused = fault == Fault::Refuse || fault == Fault::LoseSession;
  if (refused || action == Actions().end()) return {{"success", false}, {"data", Value::Table()}};
  InHouseCall call{world, VEXL::Serializer().Decode(http.Field("data")).AsTable()};
  return {{"success", true}, {"data", action->second(call)}};
}

HttpAnswer AnswerInHouse(const World& world, const HttpCall& http, Fault fault) try {
  return {VEXL::Serializer().Encode(Answer(world, http, fault)), "application/octet-stream"};
} catch (const std::exception& error) {
  return {error.what(), "text/plain", 400};
}

}  // namespace server
