#include "server/shop/shop.hpp"

namespace server {

static ValueList Boosters(const World& world) {
  ValueList boosters;
  for (const Value& own : world.data["boosters"].AsList()) {
    ValueTable booster = world.data["every_booster"].AsTable();
    for (auto& [key, value] : own.AsTable()) booster.Set(key, value);
    boosters.emplace_back(std::move(booster));
  }
  return boosters;
}

static void AddWares(GatewayCall& call, ValueTable& reply) {
  reply.Set("boosters", Boosters(call.world));
  reply.Set("player_items", (*call.player)["player_items"]);
  CopyKeys(call.world.data.AsTable(),
           {"emotes", "items", "items_rarities", "items_tag_definitions", "items_card_slots_schema",
            "items_level_multipliers", "items_upgrade_costs", "items_recycle_gains", "items_detach_costs"},
           reply);
}

// In Vorn, for each character's highest level.
static Value HighestLevelPrices(const World& world) {
  ValueTable prices;
  const Value& characters = world.data["characters"];
  for (size_t i = 0; i < characters.Size(); ++i)
    prices.Set(std::to_string(i + 1), 50 * characters[i]["rarity"].AsInt());
  return prices;
}

static void AddCardPrices(GatewayCall& call, ValueTable& reply) {
  reply.Set("achatGemme", HighestLevelPrices(call.world));
}

void AddShop(Features& features) {
  AddShopPictures(features);
  features.startUpReply.push_back(AddWares);
  features.menuReply.push_back(AddCardPrices);
}

}  // namespace server
