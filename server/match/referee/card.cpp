#include "server/match/referee/card.hpp"

#include <algorithm>
#include <string>

namespace server::referee {

static constexpr int32_t kGuilds = 5;

static int32_t CountFace(const Dice& dice, int32_t face) {
  return int32_t(std::count(dice.begin(), dice.end(), face));
}

int32_t CountBlack(const Dice& dice) {
  return CountFace(dice, kBlack);
}

bool IsCritical(int32_t black) {
  return black >= 4;
}

int32_t SwordBonus(int32_t black) {
  return black + (IsCritical(black) ? 2 : 0);
}

int32_t Skill::Firings(const Dice& thrown) const {
  int32_t sets = int32_t(thrown.size());
  for (int32_t face : dice) sets = std::min(sets, CountFace(thrown, face) / CountFace(dice, face));
  return sets;
}

int32_t Card::Carried(int32_t effect) const {
  auto found = alterations.find(effect);
  return found == alterations.end() ? 0 : found->second;
}

bool Card::Beats(const Card& other) const {
  return guild % kGuilds + 1 == other.guild;
}

int32_t Card::Worth(const Dice& dice) const {
  int32_t worth = SwordBonus(CountBlack(dice));
  for (const Skill& skill : skills) worth += skill.Firings(dice) * skill.value;
  return worth;
}

engine::Value Card::Record() const {
  engine::ValueTable carried;
  for (auto [effect, amount] : alterations) carried.Set(std::to_string(effect), amount);
  engine::ValueTable record = looks.IsTable() ? looks.AsTable() : engine::ValueTable();
  record.Set("id", id);
  record.Set("force", strength);
  record.Set("alterations", std::move(carried));
  record.Set("has_played", round > 0);
  record.Set("damage", damageTaken);
  record.Set("damage_adversaire", damageDealt);
  return record;
}

}  // namespace server::referee
