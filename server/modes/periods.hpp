#pragma once
#include "server/world/world.hpp"

// Days and seasons. They follow one another on the world's clock, and the control call can end each early:
// /control?end=day, /control?end=league or /control?end=survival.
namespace server {

struct Period {
  int32_t id = 0;                // counted up
  int64_t begins = 0, ends = 0;  // in Unix seconds
};

Period Today(World& world);
Period LeagueSeason(World& world);
Period SurvivalSeason(World& world);

}  // namespace server
