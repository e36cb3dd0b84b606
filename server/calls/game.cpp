#include "server/json_gateway.hpp"
#include "server/world.hpp"

namespace server {

using engine::ValueTable;

static ValueTable CheckMaintenance(GatewayCall& call) {
  return call.world.maintenanceEnds ? Success({{"type", "planned"}}) : Success();
}

static ValueTable Tick(GatewayCall& call) {
  return Success({{"ping", true}, {"connectes", int32_t(call.world.players.Count())}});
}

static ValueTable Defines(GatewayCall& call) {
  return Success({{"defines", call.world.data["defines"]}});
}

static ValueTable Nothing(GatewayCall&) {
  return Success();
}

void AddGameCalls(GatewayActions& actions) {
  actions["Load_getAnalytics"] = {Nothing, false};
  actions["Load_log_page"] = {Nothing};
  actions["Player_logLogin"] = {Nothing};
  actions["Logs_mail_errors"] = {Nothing};
  actions["Load_get_defines"] = {Defines, false};
  actions["Game_checkMaintenance"] = {CheckMaintenance, false};
  actions["Game_tick"] = {Tick};
}

}  // namespace server
