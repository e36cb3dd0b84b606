#include <algorithm>
#include <set>

#include "server/shop/shop.hpp"
#include "server/world/goods.hpp"
#include "server/world/tables.hpp"

namespace server {

// ---- what the player has

static const Value& OwnItem(const ValueTable& player, const Value& id) {  // none when it isn't theirs
  return FindWithId(player["player_items"], id);
}

static bool IsOnACard(const ValueTable& player, const Value& itemId) {
  for (auto& [id, card] : player["cartes_player"].AsTable())
    for (const Value& fixed : card["items"].AsList())
      if (fixed["id"] == itemId) return true;
  return false;
}

static Value ItemInSlot(const Value& card, const Value& slot) {  // its id, or none
  for (size_t i = 0; i < card["items"].Size(); ++i)
    if (card["items"][i]["slot"] == slot) return card["items"][i]["id"];
  return {};
}

static void RemoveWithId(const Value& list, Value id) {
  std::erase_if(list.AsList(), [&](const Value& one) { return one["id"] == id; });
}

// ---- prices

static const ValueTable& BaseOf(const World& world, const Value& item) {
  return WithId(world.data["items"], item["id_item"].AsInt());
}

// The line of a price table for the item's rarity, and for a level where the table has levels.
static const Value& PriceLine(const World& world, const char* table, const Value& item,
                              const Value& level = {}) {
  for (const Value& line : world.data[table].AsList())
    if (line["rarity"] == BaseOf(world, item)["id_rarity"] && line["level"] == level) return line;
  return Value::None();
}

static bool PayAll(ValueTable& player, const Value& costs) {
  auto currencyOf = [](const Value& cost) { return Currency(cost["id_currency"].AsInt()); };
  for (const Value& cost : costs.AsList())
    if (Balance(player, currencyOf(cost)) < cost["quantity"].AsInt()) return false;
  for (const Value& cost : costs.AsList()) Give(player, currencyOf(cost), -cost["quantity"].AsInt());
  return true;
}

// ---- calls

static ValueTable ListItems(GatewayCall& call) {
  return Success({{"player_items", (*call.player)["player_items"]}});
}

static ValueTable AttachItem(GatewayCall& call) {
  const ValueTable& player = *call.player;
  const Value &item = OwnItem(player, call.parameters[0]), &card = player["cartes_player"][call.Text(1)],
              &slot = call.parameters[2];
  if (item.IsNone() || card.IsNone()) return Refusal(call, "_SHOP_ITEM_MISSING");
  if (IsOnACard(player, item["id"])) return Refusal(call, "_SHOP_ITEM_WORN");
  const Value& tag = call.world.data["items_card_slots_schema"][std::to_string(slot.AsInt())];
  if (!std::ranges::count(BaseOf(call.world, item)["tags"].AsList(), tag) || !ItemInSlot(card, slot).IsNone())
    return Refusal(call, "_SHOP_ITEM_NO_ROOM");
  card["items"].AsList().emplace_back(ValueTable{{"id", item["id"]}, {"slot", slot}});
  return Success();
}

static ValueTable DetachItem(GatewayCall& call) {
  const Value& card = (*call.player)["cartes_player"][call.Text(0)];
  const Value& item = OwnItem(*call.player, ItemInSlot(card, call.parameters[1]));
  if (item.IsNone()) return PlainRefusal("_SHOP_ITEM_MISSING");
  if (!PayAll(*call.player, PriceLine(call.world, "items_detach_costs", item)["costs"]))
    return PlainRefusal(kTooPoor);
  RemoveWithId(card["items"], item["id"]);
  return Success();
}

static ValueTable DestroyItem(GatewayCall& call) {
  const Value& card = (*call.player)["cartes_player"][call.Text(0)];
  Value id = ItemInSlot(card, call.parameters[1]);
  if (id.IsNone()) return PlainRefusal("_SHOP_ITEM_MISSING");
  RemoveWithId(card["items"], id);
  RemoveWithId((*call.player)["player_items"], id);
  return Success();
}

static ValueTable UpgradeItem(GatewayCall& call) {
  const Value& item = OwnItem(*call.player, call.parameters[0]);
  if (item.IsNone()) return PlainRefusal("_SHOP_ITEM_MISSING");
  int32_t level = item["level"].AsInt() + 1;
  const Value& costs = PriceLine(call.world, "items_upgrade_costs", item, level)["costs"];
  if (costs.IsNone()) return PlainRefusal("_SHOP_ITEM_HIGHEST");
  if (!PayAll(*call.player, costs)) return PlainRefusal(kTooPoor);
  item.AsTable().Set("level", level);
  return Success();
}

// All of them or none; each is a parameter of its own.
static ValueTable RecycleItems(GatewayCall& call) {
  ValueTable& player = *call.player;
  const ValueList& ids = call.parameters.AsList();
  if (std::ssize(ids) > Setting(call.world, "MAX_ITEM_TO_RECYCLE_AT_SAME_TIME"))
    return PlainRefusal("_SERVER_REFUSES");
  std::set<int32_t> named;
  for (const Value& id : ids) {
    if (OwnItem(player, id).IsNone() || !named.insert(id.AsInt()).second)
      return PlainRefusal("_SHOP_ITEM_MISSING");
    if (IsOnACard(player, id)) return PlainRefusal("_SHOP_ITEM_WORN");
  }
  for (const Value& id : ids) {
    for (const Value& gain :
         PriceLine(call.world, "items_recycle_gains", OwnItem(player, id))["gains"].AsList())
      Give(player, Currency(gain["id_currency"].AsInt()), gain["quantity"].AsInt());
    RemoveWithId(player["player_items"], id);
  }
  return Success();
}

static void AddItemTables(GatewayCall& call, ValueTable& reply) {
  reply.Set("player_items", (*call.player)["player_items"]);
  CopyKeys(call.world.data.AsTable(),
           {"items", "items_rarities", "items_tag_definitions", "items_card_slots_schema",
            "items_level_multipliers", "items_upgrade_costs", "items_recycle_gains", "items_detach_costs"},
           reply);
}

void AddItemCalls(Features& features) {
  features.calls.Add("items_getPlayerItems", ListItems);
  features.calls.Add("items_attachItemToCard", AttachItem);
  features.calls.Add("items_dettachItemFromCard", DetachItem);
  features.calls.Add("items_destroyItemFromCard", DestroyItem);
  features.calls.Add("items_upgradeItem", UpgradeItem);
  features.calls.Add("items_recycleItem", RecycleItems);
  features.calls.Add("items_recycleMultipleItems", RecycleItems);
  features.startUpReply.push_back(AddItemTables);
}

}  // namespace server
