#pragma once
#include "data/contents/records/card_data.hpp"
#include "engine/object/object.hpp"

namespace AshvarKradel {

// What a skill does.
struct CardCapacityEffect {
  int32_t Id = 0;
  std::string Slug, Categorie, Type;
  int32_t NameId = 0, DescriptionId = 0, Version = 0;
  bool NegativeValueIsBonus = false;  // and is shown as one
};

struct CardCapacity {
  int32_t Id = 0;
  CardCapacityEffect Effect;
  std::vector<int32_t> Dices;  // the faces that trigger it
  int32_t Value = 0;
  int32_t EffectId = 0;
};

// A card of the catalogue. There is one object for each id, for the whole run; new data changes what it says.
struct Card : engine::Object {
  int32_t Id = 0;
  std::string ImageName;
  int32_t Rarity = 0;
  int32_t IDName = 0;  // of the text
  int32_t Version = 0;
  int32_t Strength = 0;  // never below 0
  int32_t Level = 0;     // 1 to 3
  int32_t Group = 0;     // of the same card's levels
  bool IsEx = false, IsReleased = false, IsBlocked = false;
  bool Hasplayed = false, HasNewSkill = false;
  int32_t ClassId = 0, RaceId = 0, GuildId = 0;         // 0: it has none
  std::vector<std::optional<CardCapacity>> Capacities;  // an empty one is shown as none
  int32_t MaximumDamageAtOneTimeForTrophy = 0, NumberOfKillsForTrophy = 0, TotalDamageForTrophy = 0;
  bool IsInTest = false;  // and not for sale

  ~Card() override;
  void UpdateFrom(const Contents::CardData& data);
};

struct CardAggregatType {
  static constexpr const char *GUILD = "sponsors", *CLASS = "classe", *RACE = "race";
};

// What follows says the same as the records that servers send, and has one object for each id too.
struct CardAggregat : engine::Object, Contents::CardAggregatData {  // a guild, a class or a race
  ~CardAggregat() override;
};
struct CardGuild : CardAggregat {};
struct CardClass : CardAggregat {};
struct CardRace : CardAggregat {};

struct CardCapacityScript : engine::Object, Contents::CardCapacityScriptData {
  ~CardCapacityScript() override;
};

struct CardSeal : engine::Object, Contents::SealData {
  ~CardSeal() override;
};

}  // namespace AshvarKradel

namespace AshvarKradel::Contents {

// The levels of one card.
struct CardGroup {
  int32_t GroupId = 0;
  std::vector<int32_t> CardsInGroup;
};

}  // namespace AshvarKradel::Contents
