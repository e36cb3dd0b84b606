#include "server/clans/clans.hpp"

namespace server {

static ValueTable ClanData(InHouseCall& call) {
  Value roles = Value::List();
  for (const Value& role : call.world.data["clan_roles"].AsList())
    roles.AsList().push_back(ValueTable{{"properties", role}});
  return InHouseSuccess({{"team_system_data", ValueTable{{"roles", roles}}}});
}

static void SetClan(World&, ValueTable& player, const Value& name) {
  player.Set("clan_name", name.AsText());
}

void AddClans(Features& features) {
  AddChat(features);
  features.inHouseCalls.Add("DataLoader_getAllData", ClanData);
  features.states.Add("clan", SetClan);
}

}  // namespace server
