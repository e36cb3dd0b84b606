/*
 * Converts alterations from the game data into buffs for display, working out from slug and value
 * whether each is a shield, a bonus or a malus.
 */
#include "ui/cards/buffs/buff_visual_data.hpp"

#include "engine/base/number_text.hpp"
#include "ui/cards/catalogue/card_info.hpp"

namespace zolvek::ui {

int32_t buffRetriever::BuffInfo::ScriptId() const {
  return engine::ParseInt(Id).value_or(0);
}

static card::BuffVisualData::Type TypeOf(const cardRetriever::AlterationInfo& alteration) {
  using enum datas::BuffSettings::BuffType;
  // Checked first, so the sign of the value doesn't matter for a shield.
  if (alteration.Slug == "absorb") return SHIELD;
  // With the flag set, -2 is a bonus and 3 a malus; without it, the other way round. Zero counts
  // as not negative.
  return (alteration.Value < 0) == alteration.NegativeValusIsBonus ? BONUS : MALUS;
}

card::BuffVisualData::BuffVisualData(Type type, int32_t amount, buffRetriever::BuffInfo buff)
    : BuffType(type), Amount(std::to_string(amount)), Buff(std::move(buff)) {}

card::BuffVisualData::BuffVisualData(const cardRetriever::AlterationInfo& alteration)
    : BuffVisualData(TypeOf(alteration), alteration.Value,
                     {std::to_string(alteration.Id), alteration.Version, alteration.Slug,
                      alteration.LittleDescription, alteration.BigDescription}) {}

}  // namespace zolvek::ui
