#include "shop/items/item_catalogue.hpp"

#include <algorithm>
#include <cmath>

#include "data/contents/get_data_response_data.hpp"
#include "engine/base/number_text.hpp"

namespace AshvarKradel::item {

using Contents::GetDataResponseData;

template <class Table>
static typename Table::mapped_type Lookup(const Table& table, const typename Table::key_type& key,
                                          typename Table::mapped_type otherwise = {}) {
  auto found = table.find(key);
  return found == table.end() ? otherwise : found->second;
}

static std::vector<Price> PricesOf(const std::vector<Contents::CurrencyAmount>& amounts) {
  std::vector<Price> prices;
  for (auto& amount : amounts) prices.push_back({currency::Currencies(amount.CurrencyId), amount.Amount});
  return prices;
}

// ---- from the game's data

void ItemCatalogue::Fill(const GetDataResponseData& data) {
  _rarities.clear();
  for (auto& rarity : data.RaritiesItem) _rarities.push_back({rarity.Id, rarity.Name});
  _multiplierPerLevel.clear();
  for (auto& level : data.ItemLevelMultipliers) _multiplierPerLevel[level.Level] = level.Multiplier;
  GenerateItemTags(data);
  GenerateItemSlots(data);
  GenerateBaseItems(data);
  GeneratePrices(data);
}

void ItemCatalogue::GenerateItemTags(const GetDataResponseData& data) {
  for (auto& definition : data.ItemTagDefinitions) {
    ItemTagPointer& tag = _itemTagsPerTagId[{definition.Id}];
    if (!tag) tag = std::make_shared<ItemTag>(IdItemTag{definition.Id}, "");
    tag->SetName(definition.Name);
  }
}

void ItemCatalogue::GenerateItemSlots(const GetDataResponseData& data) {
  _slots.clear();
  for (auto& slot : data.ItemSlotsSchema) {
    ItemTagPointer tag = Lookup(_itemTagsPerTagId, {slot.Tag});
    if (!tag) {
      engine::LogError("[ITEM_SERVICE][INIT] Cannot find tag : " + std::to_string(slot.Tag));
      tag = std::make_shared<ItemTag>(IdItemTag{slot.Tag}, "");
    }
    _slots.push_back({slot.Slot, tag});
  }
  std::ranges::sort(_slots, {}, &ItemSlotSchema::Slot);
}

void ItemCatalogue::GenerateBaseItems(const GetDataResponseData& data) {
  _itemBasesFromId.clear();
  for (auto& descriptor : data.ItemsDescriptors) {
    std::vector<ItemTagPointer> tags;
    for (int32_t id : descriptor.Tags)
      if (auto tag = Lookup(_itemTagsPerTagId, {id})) tags.push_back(tag);
    IdBaseItem id{descriptor.Id};
    _itemBasesFromId[id] =
        std::make_shared<BaseItem>(id, GetRarityFromId(descriptor.Rarity), descriptor, tags);
  }
}

void ItemCatalogue::GeneratePrices(const GetDataResponseData& data) {
  _costPerRarityAndLevel.clear();
  _recycleGainsPerRarity.clear();
  _detachCostsPerRarity.clear();
  for (auto& cost : data.UpgradeItemCost)
    _costPerRarityAndLevel[{GetRarityFromId(cost.Rarity), cost.Level}] = PricesOf(cost.CostPerCurrency);
  for (auto& gain : data.RecycleGains)
    _recycleGainsPerRarity[GetRarityFromId(gain.Rarity)] = PricesOf(gain.Gains);
  for (auto& cost : data.DetachCosts)
    _detachCostsPerRarity[GetRarityFromId(cost.Rarity)] = PricesOf(cost.Costs);
}

RarityItem ItemCatalogue::GetRarityFromId(int32_t id) const {
  auto found = std::ranges::find(_rarities, id, &RarityItem::Id);
  if (found != _rarities.end()) return *found;
  return _rarities.empty() ? RarityItem{-1, ""} : _rarities.front();
}

// ---- answers

ItemSlotSchema ItemCatalogue::SlotTagged(const char* tag, size_t elseTheOneAt) const {
  for (const ItemSlotSchema& slot : _slots)
    if (slot.Tag->Name == tag) return slot;
  if (elseTheOneAt < _slots.size()) return _slots[elseTheOneAt];
  return {-1, std::make_shared<ItemTag>(IdItemTag{-1}, "")};
}

int32_t ItemCatalogue::LevelMaximum() const {
  constexpr int32_t kUsualMaximum = 10;
  return _multiplierPerLevel.empty() ? kUsualMaximum : _multiplierPerLevel.rbegin()->first;
}

float ItemCatalogue::MultiplierFor(int32_t level) const {
  return Lookup(_multiplierPerLevel, level, 1);
}

std::shared_ptr<const BaseItem> ItemCatalogue::BaseItemWithId(IdBaseItem id) const {
  return Lookup(_itemBasesFromId, id, Item::EMPTY.Base());
}

std::shared_ptr<Item> ItemCatalogue::MakeItem(const Contents::PlayerItems& owned) const {
  auto item = std::make_shared<Item>(BaseItemWithId({owned.ItemReferencedId}));
  item->Id = owned.Id;
  item->Level = owned.Level;
  item->Xp = owned.Xp;
  item->PowerValue = PowerOf(*item);
  return item;
}

// In single precision, as the server does: 1.1 times 10 is 11, and not a little more.
int32_t ItemCatalogue::PowerOf(const Item& item) const {
  float power = MultiplierFor(item.Level) * item.BaseValue();
  return engine::CutToInt(std::ceil(power));
}

std::vector<Price> ItemCatalogue::LevelUpCost(const Item& item) const {
  return Lookup(_costPerRarityAndLevel, {item.Rarity(), engine::CutToInt(item.Level + 1.0)});
}

std::vector<Price> ItemCatalogue::RecycleGains(const Item& item) const {
  return Lookup(_recycleGainsPerRarity, item.Rarity());
}

std::vector<Price> ItemCatalogue::UnequipCosts(const Item& item) const {
  return Lookup(_detachCostsPerRarity, item.Rarity());
}

}  // namespace AshvarKradel::item
