#include "server/web/in_house_gateway.hpp"

#include "engine/base/number_text.hpp"
#include "networking/vexl/format/serializer.hpp"
#include "server/world/feature.hpp"

namespace server {

using engine::Value;
using engine::ValueTable;

ValueTable InHouseSuccess(ValueTable data) {
  return {{"success", true}, {"data", std::move(data)}};
}

static ValueTable Message(ValueTable data, ValueList errors) {
  return {{"className", "GatewayMessage"},
          {"GatewayMessage", ValueTable{{"data", std::move(data)}, {"errors", std::move(errors)}}}};
}

ValueTable InHouseMessage(ValueTable data) {
  return Message(std::move(data), {});
}

ValueTable InHouseErrors(const std::vector<std::string>& texts) {
  return Message({}, {texts.begin(), texts.end()});
}

// Who expects a flag and who expects a message both read a failure in it.
static ValueTable Failure(const char* why) {
  return {{"success", false}, {"data", Value::Table()}, {"error", why}};
}

std::string InHouseActionOf(const HttpCall& http) {
  return http.Field("t") + "_" + http.Field("m");
}

// Such a call can't log in anew, as the others do when their session is lost. But it names its player.
static ValueTable* CallerOf(World& world, const HttpCall& http, const ValueTable& parameters) {
  if (ValueTable* player = world.Caller(http.session)) return player;
  return world.players.Find("token", engine::TextForm(parameters["device_id"]));
}

static ValueTable Answer(World& world, const HttpCall& http, Fault fault) {
  if (fault == Fault::Refuse || fault == Fault::LoseSession) return Failure("not now");
  auto* answer = AllFeatures().inHouseCalls.Find(InHouseActionOf(http));
  if (!answer) return Failure("there is no such call");
  const Value parameters = VEXL::Serializer().Decode(http.Field("data"));
  ValueTable* player = CallerOf(world, http, parameters.AsTable());
  // What is the same for all needs no session: the client's loading asks for it until it comes.
  if (!player && http.Field("t") != "DataLoader") return Failure("the session is lost");
  ValueTable nobody;
  InHouseCall call{world, player ? *player : nobody, parameters.AsTable()};
  return (*answer)(call);
}

HttpAnswer AnswerInHouse(World& world, const HttpCall& http, Fault fault) try {
  return {VEXL::Serializer().Encode(Answer(world, http, fault)), "application/octet-stream"};
} catch (const std::exception& error) {
  return {error.what(), "text/plain", 400};
}

}  // namespace server
