#pragma once
#include "server/world/goods.hpp"

namespace server {

inline void GrantBoosterOfId(World& world, ValueTable& player, int32_t id) {
  Grant(world, player, ValueTable{{"type", "booster"}, {"id_booster", id}, {"quantity", 1}});
}

}  // namespace server
