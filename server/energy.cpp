#include "server/energy.hpp"

#include "server/world.hpp"

namespace server {

using engine::ValueTable;

void RefillEnergy(const World& world, ValueTable& player) {
  int64_t now = engine::DateTime::UtcNow().UnixSeconds();
  int64_t seconds = 60 * world.data["defines"]["JOUEUR_ENERGIE_REFILL_TIME"].AsInt();
  ValueTable& energy = player["energyInfos"].AsTable();
  int64_t began = energy["pe_regen"].AsLong();
  int64_t keys = energy["pe"].AsInt() + (now - began) / seconds;
  if (keys >= energy["pe_max"].AsInt()) return FillUpEnergy(player);
  energy.Set("pe", int32_t(keys));
  energy.Set("pe_regen", now - (now - began) % seconds);
}

void FillUpEnergy(ValueTable& player) {
  ValueTable& energy = player["energyInfos"].AsTable();
  energy.Set("pe", energy["pe_max"]);
  energy.Set("pe_regen", engine::DateTime::UtcNow().UnixSeconds());
}

}  // namespace server
