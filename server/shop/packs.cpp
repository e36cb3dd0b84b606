#include <algorithm>

#include "server/shop/gifts.hpp"
#include "server/shop/shop.hpp"
#include "server/shop/won_card.hpp"
#include "server/world/goods.hpp"
#include "server/world/tables.hpp"

// A player's "packs" stand as the client reads them, until their last entry is claimed.
namespace server {

static int32_t NewPackId(ValueTable& player) {  // for entries too
  return CountUp(player, "last_pack_id");
}

void GivePack(ValueTable& player, const Value& entries, int32_t kind) {
  int32_t packId = NewPackId(player);
  ValueList own;
  for (const Value& given : entries.AsList()) {
    ValueTable entry = given.AsTable();
    if (!entry.Has("quantity")) entry.Set("quantity", 1);
    entry.Set("id", NewPackId(player));
    entry.Set("id_player_pack", packId);
    entry.Set("claimed", false);
    own.emplace_back(std::move(entry));
  }
  if (own.empty()) return;
  player["packs"].AsList().emplace_back(
      ValueTable{{"id", packId}, {"id_pack", kind}, {"status", "GENERATED"}, {"entries", own}});
}

static void GrantPack(World& world, ValueTable& player, const Value& entry) {
  int32_t kind = entry["id_contents_pack"].AsInt();
  const Value& entries = WithId(world.data["contents_packs"], kind)["entries"];
  for (int i = 0; i < QuantityOf(entry); ++i) GivePack(player, entries, kind);
}

static void SetPacks(World&, ValueTable& player, const Value& packs) {
  for (const Value& entries : packs.AsList()) GivePack(player, entries);
}

static ValueTable ListPacks(GatewayCall& call) {
  return Success({{"packs", (*call.player)["packs"]}});
}

static void HandOver(World& world, ValueTable& player, const Value& entry) {
  if (entry["type"] == Value("card_extra_dice"))  // the player's card may have risen since
    entry.AsTable().Set("id_card", WonCard(world, player, entry["id_card"].AsInt()).IdInCollection());
  if (entry["type"] != Value("card")) return Grant(world, player, entry);
  for (int32_t i = 0; i < entry["quantity"].AsInt(); ++i) {
    WonCard card(world, player, entry["id_card"].AsInt());
    if (card.GivesExperience())
      card.Convert();
    else
      card.Keep();
  }
}

static Value UnclaimedEntry(const ValueTable& player, int32_t id) {
  for (const Value& pack : player["packs"].AsList())
    for (const Value& entry : pack["entries"].AsList())
      if (entry["id"] == Value(id) && !entry["claimed"].AsBool()) return entry;
  return {};
}

static bool IsAllClaimed(const Value& pack) {
  return std::ranges::all_of(pack["entries"].AsList(),
                             [](const Value& entry) { return entry["claimed"].AsBool(); });
}

// One that was claimed before succeeds again, and gives nothing.
static ValueTable ClaimEntry(GatewayCall& call) {
  ValueTable& player = *call.player;
  int32_t id = call.parameters[0].AsInt();
  if (id < 1 || id > player["last_pack_id"].AsInt()) return Refusal(call, "_SERVER_REFUSES");
  if (Value entry = UnclaimedEntry(player, id); entry.IsTable()) {
    HandOver(call.world, player, entry);
    entry.AsTable().Set("claimed", true);
    std::erase_if(player["packs"].AsList(), IsAllClaimed);
  }
  return WithBalancesAndCards(player);
}

void AddPacks(Features& features) {
  features.calls.Add("PlayerContentsPacks_getContentsPacks", ListPacks);
  features.calls.Add("PlayerContentsPacks_claim", ClaimEntry);
  features.rewards.Add("contents_pack", GrantPack);
  features.states.Add("packs", SetPacks);
}

}  // namespace server
