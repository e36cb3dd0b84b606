#pragma once
#include "contracts/shop/loot.hpp"

namespace AshvarKradel::Shop {

// The server has granted it already: adds currency to what the client shows, and reloads the fragments.
void CollectLoot(const zolvek::ui::loot::LootStruct& loot);

}  // namespace AshvarKradel::Shop
