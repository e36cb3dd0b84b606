#include "server/account/account.hpp"

namespace server {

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

void AddAccount(Features& features) {
  for (auto* add : {AddAccountPages, AddBigReplies, AddLoginCalls, AddNotificationCalls, AddPlayerCalls})
    add(features);
  features.callsOfAnybody.Add("Load_getAnalytics", Nothing);
  features.calls.Add("Load_log_page", Nothing);
  features.calls.Add("Player_logLogin", Nothing);
  features.calls.Add("Logs_mail_errors", Nothing);
  features.callsOfAnybody.Add("Load_get_defines", Defines);
  features.callsOfAnybody.Add("Game_checkMaintenance", CheckMaintenance);
  features.calls.Add("Game_tick", Tick);
}

}  // namespace server
