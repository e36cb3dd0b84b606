#pragma once
#include "engine/base/value.hpp"

namespace server {

struct World;

// A player's keys come back one by one, each after the time that the settings name.
void RefillEnergy(const World& world, engine::ValueTable& player);
void FillUpEnergy(engine::ValueTable& player);  // at once

}  // namespace server
