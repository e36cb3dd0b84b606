#pragma once
#include "server/world/world.hpp"

// What other features can give through the shop. Grant knows the first two as well, as the entries "booster"
// with "id_booster" and "contents_pack" with "id_contents_pack".
namespace server {

// It waits, and is opened when the client next asks for a pending booster.
void GiveBooster(ValueTable& player, int32_t boosterId);
// Reward entries that the client reveals and claims one by one, when it next asks for its packs.
void GivePack(ValueTable& player, const Value& entries, int32_t kind = 0);
// At once. The answer is the opening, as the client reads it.
ValueTable OpenBoosterFree(World& world, ValueTable& player, int32_t boosterId);

}  // namespace server
