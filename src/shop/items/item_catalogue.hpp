#pragma once
#include <map>

#include "contracts/shop/services/i_item_service.hpp"

namespace AshvarKradel::Contents {
struct GetDataResponseData;
struct PlayerItems;
}  // namespace AshvarKradel::Contents

namespace AshvarKradel::item {

// What the game's data says of items. It answers also where that data has gaps.
class ItemCatalogue {
 public:
  static constexpr const char *OFFENSIVE_ITEM_TAG = "offensive", *DEFENSIVE_ITEM_TAG = "defensive";

  void Fill(const Contents::GetDataResponseData& data);

  const std::vector<ItemSlotSchema>& Slots() const { return _slots; }
  ItemSlotSchema SlotTagged(const char* tag, size_t elseTheOneAt) const;
  int32_t LevelMaximum() const;
  float MultiplierFor(int32_t level) const;
  std::shared_ptr<const BaseItem> BaseItemWithId(IdBaseItem id) const;
  std::shared_ptr<Item> MakeItem(const Contents::PlayerItems& owned) const;
  int32_t PowerOf(const Item& item) const;  // at its level

  std::vector<Price> LevelUpCost(const Item& item) const;
  std::vector<Price> RecycleGains(const Item& item) const;
  std::vector<Price> UnequipCosts(const Item& item) const;

 private:
  void GenerateItemTags(const Contents::GetDataResponseData& data);
  void GenerateItemSlots(const Contents::GetDataResponseData& data);
  void GenerateBaseItems(const Contents::GetDataResponseData& data);
  void GeneratePrices(const Contents::GetDataResponseData& data);
  RarityItem GetRarityFromId(int32_t id) const;

  std::vector<RarityItem> _rarities;
  std::map<IdItemTag, ItemTagPointer> _itemTagsPerTagId;  // they stay the same objects
  std::vector<ItemSlotSchema> _slots;
  std::map<int32_t, float> _multiplierPerLevel;
  std::map<IdBaseItem, std::shared_ptr<const BaseItem>> _itemBasesFromId;
  std::map<std::pair<RarityItem, int32_t>, std::vector<Price>> _costPerRarityAndLevel;
  std::map<RarityItem, std::vector<Price>> _recycleGainsPerRarity, _detachCostsPerRarity;
};

}  // namespace AshvarKradel::item
