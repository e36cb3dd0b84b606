#include "server/web/json_gateway.hpp"

#include "engine/base/log.hpp"
#include "engine/format/json.hpp"
#include "server/world/feature.hpp"
#include "server/world/goods.hpp"

namespace server {

using engine::Value;
using engine::ValueTable;

std::string GatewayCall::Text(size_t position) const {
  auto* text = parameters[position].Text();
  return text ? *text : "";
}

ValueTable Success(std::initializer_list<ValueTable::Entry> entries) {
  ValueTable reply{{"success", true}};
  for (auto& [key, value] : entries) reply.Set(key, value);
  return reply;
}

ValueTable Refusal(const GatewayCall& call, const std::string& textKey) {
  Value message = Value::Table({{"type", "message"}, {"text", call.world.Text(textKey, call.language)}});
  return {{"success", false}, {"error", message}};
}

void CopyKeys(const ValueTable& from, std::initializer_list<const char*> keys, ValueTable& to) {
  for (const char* key : keys) to.Set(key, from[key]);
}

static ValueTable LostSession() {
  return {{"fatal", 1}, {"session_lost", 1}};
}

static ValueTable Answer(GatewayCall& call, const std::string& action, Fault fault) try {
  if (fault == Fault::Refuse) return Refusal(call, "_SERVER_REFUSES");
  if (fault == Fault::LoseSession) return LostSession();
  if (auto* answer = AllFeatures().callsOfAnybody.Find(action)) return (*answer)(call);
  auto* answer = AllFeatures().calls.Find(action);
  if (!answer) return Refusal(call, "_SERVER_UNKNOWN_CALL");
  if (!call.player) return LostSession();
  call.player->Set("language", call.language);  // the other ways to the server don't tell it
  RefillKeys(call.world, *call.player);
  return (*answer)(call);
} catch (const std::exception& error) {  // a parameter of another kind
  engine::LogWarning("server: " + action + ": " + error.what());
  return Refusal(call, "_SERVER_REFUSES");
}

static Value Maintenance(const World& world) {
  return Value::Table({{"type", "planned"}, {"debut", 0}, {"fin", world.maintenanceEnds}, {"actif", 1}});
}

HttpAnswer AnswerGateway(World& world, const HttpCall& http, Fault fault) {
  if (fault == Fault::LoseSession) world.players.Lose(http.session);
  auto parameters = engine::ParseJson(http.Field("params"), engine::JsonNumbers::Exact);
  GatewayCall call{world, world.Caller(http.session), parameters.value_or(Value::List()), http.Field("lang"),
                   ""};
  ValueTable reply = Answer(call, http.Field("action"), fault);
  world.Caller(call.newSession);  // who has just logged in is online
  if (world.maintenanceEnds) reply.Set("maintenance", Maintenance(world));
  return {engine::WriteJson(reply), "application/json", 200, call.newSession};
}

}  // namespace server
