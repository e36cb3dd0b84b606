#include <span>

#include "contracts/modes/i_daily_reward_service.hpp"
#include "contracts/modes/i_survival_service.hpp"
#include "server/modes/periods.hpp"
#include "server/modes/survival/run.hpp"
#include "server/world/tables.hpp"
#include "support/holdings/both_sides.hpp"
#include "system/registry/registry.hpp"

using namespace AshvarKradel;
using zolvek::system::Get;

static std::string RunInWords(int32_t season, int32_t wins, int32_t losses, bool isLocked,
                              std::span<const int32_t> cards) {
  std::string run =
      Words("season", season, "with", wins, "won and", losses, "lost,", isLocked ? "locked," : "open,");
  for (int32_t card : cards)
    if (card > 0) run += Words("", card);
  return run;
}

// When the client knows no season, or one that has ended, the page asks as it opens.
void AddSurvival(BothSides& sides) {
  auto& [world, stored, shown, onServer] = sides;
  auto survival = Get<Survival::ISurvivalService>();
  auto& season = survival->CurrentSurvival();
  if (!season || season->EndTimeInSeconds <= world.Now()) return;
  server::SurvivalRun run = server::RunOf(world, stored);
  shown["survival season"] = Words(season->Id);
  onServer["survival season"] = Words(run.season);
  if (server::LevelOf(stored) < server::Setting(world, "NIVEAU_MINIMUM_SURVIVAL")) return;
  if (!run.cards.empty())
    onServer["survival"] = RunInWords(run.season, run.wins, run.losses, run.lockedUntil > 0, run.cards);
  if (auto& own = survival->PlayerProgress())
    shown["survival"] = RunInWords(own->SurvivalId, own->PlayerWinCount, own->PlayerLooseCount,
                                   own->PlayerTimeLock > world.Now(), own->PlayerSelections);
}

void AddWhatWaits(BothSides& sides) {
  auto& [world, stored, shown, onServer] = sides;
  auto gifts = Get<Contents::IDailyRewardService>();
  bool hasNewDayBegun = gifts->NextTimeToCheck().UnixSeconds() <= double(world.Now());  // it is seen later
  if (!hasNewDayBegun) {
    if (gifts->TodayReward()) shown["a gift"] = "waits";
    if (server::Today(world).id > stored["gift"]["day"].AsInt()) onServer["a gift"] = "waits";
  }
  if (auto& rewards = Get<Survival::ISurvivalService>()->PendingSeasonRewards())
    shown["survival's rewards"] = Words(rewards->SeasonId);
  if (stored["survival_ended"].Size() > 0)
    onServer["survival's rewards"] = Words(stored["survival_ended"][0]["id"].AsInt());

  // The menu's start has shown these. A mail's pack may wait longer: one that was refused comes with the next
  // menu.
  const engine::Value& openings = stored["openings"];
  if (openings["card"].IsTable() && openings["card"]["settled"].IsNone())
    onServer["a won card"] = Words(openings["card"]["id"].AsInt());
  if (size_t count = openings["waiting"].Size()) onServer["boosters to open"] = Words(count);
}
