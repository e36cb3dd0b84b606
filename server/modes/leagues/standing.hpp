#pragma once
#include <vector>

#include "server/world/world.hpp"

// Where players stand. A league follows from the points alone: 1 is the master league, newcomers are in 15.
namespace server {

constexpr int32_t kMasterLeague = 1;

int32_t PointsOf(const ValueTable& player);
int32_t LeagueOf(const World& world, const ValueTable& player);
int32_t PositionOf(const World& world, const ValueTable& player);  // in their league, from 1

const Value& LeagueData(const World& world, int32_t league);  // none when there is no such league
std::vector<const ValueTable*> PlayersFrom(const World& world,
                                           int32_t league);  // and below it, the best first

// What a win, a draw or a loss makes of a rating.
enum class Outcome;
int32_t PointsAfter(int32_t points, Outcome outcome);

}  // namespace server
