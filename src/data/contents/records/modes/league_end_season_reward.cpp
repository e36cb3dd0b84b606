/*
 * Builds the reward for a season's end from a table whose type text picks the struct. The currency
 * kinds need only an amount, while the booster kinds share one reader and then add the fields of a
 * seal or a card. The result goes out as a pointer to the base, so its user has to find out the
 * concrete type.
 */
#include "data/contents/records/modes/league_end_season_reward.hpp"

namespace AshvarKradel::Data {

using engine::ValueTable;

// Being virtual, it makes the base polymorphic, so a dynamic cast can tell the kinds of reward
// apart.
LeagueEndSeasonRewardData::~LeagueEndSeasonRewardData() = default;

// Reward must have an Amount. Both currency structs declare their own, not a shared one in the
// base, hence the template.
template <class Reward>
static std::shared_ptr<Reward> ReadAmount(const ValueTable& table) {
  auto reward = std::make_shared<Reward>();
  ReadFields(table, {{"value", reward->Amount}});
  return reward;
}

template <class Reward>
static std::shared_ptr<Reward> ReadBooster(const ValueTable& table) {
  auto reward = std::make_shared<Reward>();
  ReadFields(table, {{"type_booster", reward->BoosterType},
                     {"gain", reward->Gain},
                     {"coins", reward->PlayerHardCurrencyBalance},
                     {"cash", reward->PlayerSoftCurrencyBalance},
                     {"retry", reward->Retry},
                     {"status", reward->Status}});
  return reward;
}

static std::shared_ptr<LeagueEndSeasonRewardData> ReadSealBooster(const ValueTable& table) {
  auto reward = ReadBooster<LeagueEndSeasonRewardBoosterSealData>(table);
  ReadFields(table, {{"id_cadre", reward->SealId},
                     {"current", reward->CurrentSealFragments},
                     {"maxFragments", reward->MaxSealFragments}});
  return reward;
}

static std::shared_ptr<LeagueEndSeasonRewardData> ReadCardBooster(const ValueTable& table) {
  auto reward = ReadBooster<LeagueEndSeasonRewardBoosterCardData>(table);
  ReadFields(table, {{"id_carte", reward->CardId}, {"owned", reward->Owned}});
  return reward;
}

std::shared_ptr<LeagueEndSeasonRewardData> ReadLeagueEndSeasonReward(const engine::Value& reward) {
  auto* type = reward["type"].Text();
  if (!type) return nullptr;
  const ValueTable& table = reward.AsTable();
  if (*type == "coins" || *type == "vorn") return ReadAmount<LeagueEndSeasonRewardHardCurrencyData>(table);
  if (*type == "cash") return ReadAmount<LeagueEndSeasonRewardSoftCurrencyData>(table);
  if (*type != "card" && *type != "booster") return nullptr;
  // The key decides here and not the type: a "card" with id_cadre is read as a seal, and a
  // "booster" without it as a card.
  return table.Has("id_cadre") ? ReadSealBooster(table) : ReadCardBooster(table);
}

}  // namespace AshvarKradel::Data
