#include "server/in_house_gateway.hpp"
#include "server/world.hpp"

namespace server {

using engine::Value;
using engine::ValueTable;

static ValueTable ClanData(InHouseCall& call) {
  Value roles = Value::List();
  for (const Value& role : call.world.data["clan_roles"].AsList())
    roles.AsList().push_back(ValueTable{{"properties", role}});
  return {{"team_system_data", ValueTable{{"roles", roles}}}};
}

void AddClanCalls(InHouseActions& actions) {
  actions["DataLoader_getAllData"] = ClanData;
}

}  // namespace server
