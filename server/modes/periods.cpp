#include "server/modes/periods.hpp"

#include "server/modes/modes.hpp"
#include "server/world/tables.hpp"

namespace server {

// The first began half a day before the world did, so that none ends at the hour when its owner likes to
// play. Its number is 2: a player can have a yesterday, and a season behind them.
static Period Running(World& world, const std::string& name) {
  int64_t length = world.data["period_days"][name].AsInt() * kDay, now = world.Now();
  ValueTable& periods = world.Stored("periods");
  const Value& known = periods[name];
  const Period first{2, now - kDay / 2, now - kDay / 2 + length};
  Period period = first;
  if (known.IsTable()) period = {known["id"].AsInt(), known["begins"].AsLong(), known["ends"].AsLong()};
  if (now >= period.ends) {
    int64_t skipped = (now - period.ends) / length, begins = period.ends + skipped * length;
    period = {period.id + 1 + int32_t(skipped), begins, begins + length};
  }
  if (period.begins > now) period = {period.id + 1, first.begins, first.ends};  // the clock was ahead
  periods.Set(name, ValueTable{{"id", period.id}, {"begins", period.begins}, {"ends", period.ends}});
  return period;
}

Period Today(World& world) {
  return Running(world, "day");
}
Period LeagueSeason(World& world) {
  return Running(world, "league");
}
Period SurvivalSeason(World& world) {
  return Running(world, "survival");
}

static void EndPeriod(World& world, const std::string& name) {
  if (world.data["period_days"][name].IsNone()) throw std::invalid_argument("there is no period " + name);
  Running(world, name);
  world.Stored("periods")[name].AsTable().Set("ends", world.Now());
}

void AddPeriods(Features& features) {
  features.controls.Add("end", EndPeriod);
}

}  // namespace server
