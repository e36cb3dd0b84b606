#pragma once
#include "data/contents/records/currency_data.hpp"

namespace AshvarKradel::Contents {

// An item of the catalogue.
struct ItemDescriptor {
  int32_t Id = 0;
  std::string Name, Description;  // text keys
  int32_t BaseValue = 0;
  int32_t Rarity = 0;         // by its id
  std::vector<int32_t> Tags;  // by their ids

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"id", Id},
                       {"name", Name},
                       {"description", Description},
                       {"value", BaseValue},
                       {"id_rarity", Rarity},
                       {"tags", Tags}});
  }
};

// A rarity, or a tag.
struct IdToNameData {
  int32_t Id = 0;
  std::string Name;

  void Read(const engine::ValueTable& table) { ReadFields(table, {{"id", Id}, {"name", Name}}); }
};

// The kind of item that a slot of a card takes.
struct ItemSlotData {
  int32_t Slot = 0;
  int32_t Tag = 0;  // by its id

  ItemSlotData(const engine::Value& slot, const engine::Value& tag);
};

struct LevelMultipliersItem {
  int32_t Level = 0;
  float Multiplier = 0;

  LevelMultipliersItem(const engine::Value& level, const engine::Value& multiplier);
};

// An item that the player owns.
struct PlayerItems {
  int32_t Id = 0;
  int32_t ItemReferencedId = 0;  // in the catalogue
  int32_t Level = 0, Xp = 0;

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"id", Id}, {"id_item", ItemReferencedId}, {"level", Level}, {"xp", Xp}});
  }
};

// What it costs to raise an item of that rarity to that level.
struct CostItemUpgrade {
  int32_t Rarity = 0, Level = 0;
  std::vector<CurrencyAmount> CostPerCurrency;

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"rarity", Rarity}, {"level", Level}, {"costs", CostPerCurrency}});
  }
};

// What it costs to take an item of that rarity off a card.
struct RarityToCosts {
  int32_t Rarity = 0;
  std::vector<CurrencyAmount> Costs;

  void Read(const engine::ValueTable& table) { ReadFields(table, {{"rarity", Rarity}, {"costs", Costs}}); }
};

// What recycling an item of that rarity gives.
struct RarityToGains {
  int32_t Rarity = 0;
  std::vector<CurrencyAmount> Gains;

  void Read(const engine::ValueTable& table) { ReadFields(table, {{"rarity", Rarity}, {"gains", Gains}}); }
};

}  // namespace AshvarKradel::Contents
