#include "server/account/account.hpp"

#include "server/world/tables.hpp"

namespace server {

static Value Notification(const GatewayCall& call, const char* id, const char* textKey, int64_t atSecond) {
  return Value::Table({{"id", id},
                       {"title", "Ashvar Kradel"},
                       {"body", call.world.Text(textKey, call.language)},
                       {"militimestamp", 1000 * atSecond}});
}

// What the phone tells the player who is away: all keys are back, and others still play.
static ValueTable LocalNotifications(GatewayCall& call) {
  int64_t now = call.world.Now();
  const Value& energy = (*call.player)["energyInfos"];
  int64_t missing = energy["pe_max"].AsInt() - energy["pe"].AsInt();
  int64_t full =
      energy["pe_regen"].AsLong() + 60 * missing * Setting(call.world, "JOUEUR_ENERGIE_REFILL_TIME");
  Value notifications = Value::List({Notification(call, "away", "_NOTIFICATION_AWAY", now + 3 * kDay)});
  if (missing > 0)
    notifications.AsList().push_back(Notification(call, "energy", "_NOTIFICATION_ENERGY", full));
  return Success({{"addNotifications", notifications}, {"removeNotifications", Value::List()}});
}

void AddNotificationCalls(Features& features) {
  features.calls.Add("Notification_getLocalNotifications", LocalNotifications);
}

}  // namespace server
