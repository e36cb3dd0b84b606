#include "server/modes/leagues/standing.hpp"

#include <algorithm>

#include "server/world/finished_match.hpp"
#include "server/world/tables.hpp"

namespace server {

int32_t PointsOf(const ValueTable& player) {
  return CountOf(player["league_points"]);
}

const Value& LeagueData(const World& world, int32_t league) {
  return world.data["leagues"][size_t(league) - 1];
}

int32_t LeagueOf(const World& world, const ValueTable& player) {
  int32_t league = kMasterLeague, lowest = int32_t(world.data["leagues"].Size());
  while (league < lowest && PointsOf(player) < LeagueData(world, league)["elo_in"].AsInt()) ++league;
  return league;
}

std::vector<const ValueTable*> PlayersFrom(const World& world, int32_t league) {
  std::vector<const ValueTable*> players;
  for (const Value& player : world.players.All())
    if (LeagueOf(world, player.AsTable()) >= league) players.push_back(&player.AsTable());
  std::ranges::sort(players, {}, [](auto* player) { return std::pair(-PointsOf(*player), IdOf(*player)); });
  return players;
}

int32_t PositionOf(const World& world, const ValueTable& player) {
  auto players = PlayersFrom(world, LeagueOf(world, player));
  auto own = std::ranges::find(players, IdOf(player), [](auto* one) { return IdOf(*one); });
  return int32_t(own - players.begin()) + 1;
}

int32_t PointsAfter(int32_t points, Outcome outcome) {
  return std::max(0, points + (outcome == Outcome::Win ? 20 : outcome == Outcome::Loss ? -10 : 0));
}

}  // namespace server
