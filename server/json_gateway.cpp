#include "server/json_gateway.hpp"

#include "engine/base/json.hpp"
#include "engine/base/log.hpp"
#include "server/energy.hpp"
#include "server/world.hpp"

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

static ValueTable LostSession() {
  return {{"fatal", 1}, {"session_lost", 1}};
}

static const GatewayActions& Actions() {
  static const GatewayActions actions = [] {
    GatewayActions all;
    for (auto* add : {AddCollectionCalls, AddDeckCalls, AddGameCalls, AddLoadCalls, AddLoginCalls,
                      AddNotificationCalls, AddPlayerCalls})
      add(all);
    return all;
  }();
  return actions;
}

static ValueTable Answer(GatewayCall& call, const std::string& action, Fault fault) try {
  if (fault == Fault::Refuse) return Refusal(call, "_SERVER_REFUSES");
  if (fault == Fault::LoseSession) return LostSession();
  auto found = Actions().find(action);
  if (found == Actions().end()) return Refusal(call, "_SERVER_UNKNOWN_CALL");
  if (found->second.needsPlayer && !call.player) return LostSession();
  if (call.player) RefillEnergy(call.world, *call.player);
  return found->second.answer(call);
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
  GatewayCall call{world, world.players.OfSession(http.session), parameters.value_or(Value::List()),
                   http.Field("lang"), ""};
  ValueTable reply = Answer(call, http.Field("action"), fault);
  if (world.maintenanceEnds) reply.Set("maintenance", Maintenance(world));
  world.players.Save();
  return {engine::WriteJson(reply), "application/json", 200, call.newSession};
}

}  // namespace server
