#include "server/json_gateway.hpp"
#include "server/world.hpp"

namespace server {

using engine::Value;
using engine::ValueTable;

static ValueTable Seals(GatewayCall& call) {
  ValueTable stocks;
  for (const Value& seal : call.world.data["seals"].AsList()) {
    std::string id = std::to_string(seal["id"].AsInt());
    const Value& owned = (*call.player)["seal_fragments"][id];
    int32_t fragments = owned.IsNone() ? 0 : owned.AsInt(), limit = seal["fragments"].AsInt();
    stocks.Set(id,
               ValueTable{{"nb", fragments / limit}, {"fragments", fragments}, {"fragmentsLimite", limit}});
  }
  return Success({{"dispo", stocks}});
}

static ValueTable Nemesis(GatewayCall&) {
  return Success({{"ids_max_loose", false}});  // nobody has lost yet
}

void AddCollectionCalls(GatewayActions& actions) {
  actions["Collection_getCadresDisponible"] = {Seals};
  actions["Collection_getNemesisCards"] = {Nemesis};
}

}  // namespace server
