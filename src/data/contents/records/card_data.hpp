#pragma once
#include "networking/http/fields.hpp"

namespace AshvarKradel::Contents {

// A guild, a class or a race.
struct CardAggregatData {
  int32_t ID = 0;
  int32_t NameId = 0;  // the same number
  int32_t Version = 0;
  std::string Type;  // one of CardAggregatType
  std::string Slug;
  bool Visible = false;

  void Read(const engine::ValueTable& table);
};

// What a skill does.
struct CardCapacityEffectData {
  int32_t Id = 0;
  std::string Slug, Category, Type;
  int32_t NameId = 0, DescriptionId = 0;
  bool NegativeValueIsBonus = false;
  int32_t Version = 0;

  void Read(const engine::ValueTable& table);
};

struct CardCapacityData {
  int32_t ID = 0, IDCard = 0, EffectId = 0;
  std::vector<int32_t> Dices;  // the faces that trigger it
  int32_t Value = 0;
  std::optional<CardCapacityEffectData> ScriptEffectData;

  void Read(const engine::ValueTable& table);
};

// A card of the catalogue, as servers send it.
struct CardData {
  int32_t ID = 0;
  std::string ImageName;
  int32_t Rarity = 0;
  int32_t IDName = 0;  // of the text
  int32_t Version = 0, Strength = 0, Level = 0, Group = 0;
  bool IsEx = false, IsReleased = false, IsBloque = false, IsInTest = false;
  bool HasPlayed = false, HasNewSkill = false;
  std::optional<CardAggregatData> ClassData, RaceData, GuildData;
  std::optional<std::vector<CardCapacityData>> Capacities;  // none: they are as before
  int32_t MaximumDamageAtOneTimeForTrophy = -1, NumberOfKillsForTrophy = -1, TotalDamageForTrophy = -1;

  void Read(const engine::ValueTable& table);
};

// By their ids. One whose id can't be read is logged and left out. What a card doesn't say about its trophies
// stands in the remote variables.
using CardDatas = std::map<int32_t, CardData>;
CardDatas ReadCards(const engine::Value& cards, const engine::ValueTable& remoteVariables = {});

struct CardCapacityScriptData {
  int32_t Id = 0;
  std::string Slug;
  int32_t NameId = 0, DescriptionId = 0, Version = 0;
  bool NegativeValueIsBonus = false;

  void Read(const engine::ValueTable& table);
};

struct SealData {
  int32_t Id = 0, ScriptValue = 0, ScriptEffect = 0;
  int32_t MaxFragments = 0;  // needed for one seal
  int32_t Version = 0;

  void Read(const engine::ValueTable& table);
};

// The cards that are the levels of one another.
struct CardGroupData {
  std::vector<int32_t> CardIds;

  void Read(const engine::ValueTable& table);
};

}  // namespace AshvarKradel::Contents
