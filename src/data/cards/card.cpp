#include "data/cards/card.hpp"

#include <algorithm>

namespace AshvarKradel {

Card::~Card() = default;
CardAggregat::~CardAggregat() = default;
CardCapacityScript::~CardCapacityScript() = default;
CardSeal::~CardSeal() = default;

static std::optional<CardCapacity> MakeCapacity(const Contents::CardCapacityData& data) {
  if (!data.ScriptEffectData) return {};
  const Contents::CardCapacityEffectData& effect = *data.ScriptEffectData;
  return CardCapacity{data.ID,
                      {effect.Id, effect.Slug, effect.Category, effect.Type, effect.NameId,
                       effect.DescriptionId, effect.Version, effect.NegativeValueIsBonus},
                      data.Dices,
                      data.Value,
                      data.EffectId};
}

static int32_t IdOf(const std::optional<Contents::CardAggregatData>& aggregat) {
  return aggregat ? aggregat->ID : 0;
}

void Card::UpdateFrom(const Contents::CardData& data) {
  Id = data.ID;
  ImageName = data.ImageName;
  Rarity = data.Rarity;
  IDName = data.IDName;
  Version = data.Version;
  Strength = std::max(data.Strength, 0);
  Level = data.Level;
  Group = data.Group;
  IsEx = data.IsEx;
  IsReleased = data.IsReleased;
  IsBlocked = data.IsBloque;
  Hasplayed = data.HasPlayed;
  HasNewSkill = data.HasNewSkill;
  IsInTest = data.IsInTest;
  ClassId = IdOf(data.ClassData);
  RaceId = IdOf(data.RaceData);
  GuildId = IdOf(data.GuildData);
  MaximumDamageAtOneTimeForTrophy = data.MaximumDamageAtOneTimeForTrophy;
  NumberOfKillsForTrophy = data.NumberOfKillsForTrophy;
  TotalDamageForTrophy = data.TotalDamageForTrophy;
  if (!data.Capacities) return;
  Capacities.clear();
  for (auto& capacity : *data.Capacities) Capacities.push_back(MakeCapacity(capacity));
}

}  // namespace AshvarKradel
