#include "server/world/player_state.hpp"

#include <algorithm>

#include "engine/base/secure_random.hpp"
#include "server/world/feature.hpp"
#include "server/world/goods.hpp"

namespace server {

Value Copy(const Value& value) {
  if (value.IsList()) {
    ValueList list;
    for (const Value& element : value.AsList()) list.push_back(Copy(element));
    return list;
  }
  if (!value.IsTable()) return value;
  ValueTable table;
  for (auto& [key, element] : value.AsTable()) table.Set(key, Copy(element));
  return table;
}

void GiveStart(World& world, ValueTable& player) {
  for (auto& [key, value] : world.data["new_player"].AsTable())
    if (!player.Find(key)) player.Set(key, Copy(value));
  if (!player.Has("token")) player.Set("token", engine::NewGuid());
  if (player.Has("cartes_player")) return;
  player.Set("cartes_player", Value::Table());
  for (auto* share : AllFeatures().newPlayer) share(world, player);
  if (world.startState.IsTable()) PutInState(world, player, world.startState.AsTable());
}

void PutInState(World& world, ValueTable& player, const ValueTable& state) {
  for (auto& [key, wanted] : state) {
    auto* put = AllFeatures().states.Find(key.AsText());
    if (!put) throw std::invalid_argument("no player has a state " + key.AsText());
    (*put)(world, player, wanted);
  }
}

// ---- the states that belong to no feature

static void SetName(World&, ValueTable& player, const Value& name) {
  player.Set("pseudo", name.AsText());
  player.Set("tmpPseudo", "");
}

static void SetLevel(World& world, ValueTable& player, const Value& level) {
  constexpr int32_t kHighest = 1000;
  player.Set("xpInfos", Copy(world.data["new_player"]["xpInfos"]));
  while (LevelOf(player) < std::min(level.AsInt(), kHighest)) RaiseLevel(player);
}

static void AddExperience(World&, ValueTable& player, const Value& xp) {
  GiveExperience(player, xp.AsInt());
}

template <Currency currency>
static void SetBalance(World&, ValueTable& player, const Value& amount) {
  Give(player, currency, amount.AsInt() - Balance(player, currency));
}

static void SetKeys(World& world, ValueTable& player, const Value& count) {
  FillUpKeys(world, player);
  player["energyInfos"].AsTable().Set("pe", count.AsInt());
}

static void SetFragments(World&, ValueTable& player, const Value& ofSeals) {
  player.Set("seal_fragments", ofSeals.AsTable());
}

// As in play, a player has one level of each character.
static void AddMissingCards(World&, ValueTable& player, const Value& cards) {
  for (const Value& id : cards.AsList()) {
    ValueTable* owned = OwnedAtAnyLevel(player, id.AsInt());
    if (!owned)
      GiveCard(player, id.AsInt());
    else if ((*owned)["id_carte"] != id)
      RaiseCard(player, *owned, id.AsInt());
  }
}

static void SetActiveCards(World& world, ValueTable& player, const Value& cards) {
  AddMissingCards(world, player, cards);
  const Value& decks = player["decks"];
  decks["decks"][std::to_string(decks["active_deck"].AsInt())].AsTable().Set("card_slots", Copy(cards));
}

static void AddItems(World&, ValueTable& player, const Value& items) {
  for (const Value& item : items.AsList()) GiveItem(player, item.AsInt());
}

static void GrantAll(World& world, ValueTable& player, const Value& entries) {
  for (const Value& entry : entries.AsList()) Grant(world, player, entry);
}

static void SetAsTheyStand(World&, ValueTable& player, const Value& keys) {
  for (auto& [key, value] : keys.AsTable()) player.Set(key, Copy(value));
}

void AddPlayerStates(Features& features) {
  features.states.Add("name", SetName);
  features.states.Add("level", SetLevel);
  features.states.Add("xp", AddExperience);
  features.states.Add("cash", SetBalance<Currency::Soft>);
  features.states.Add("coins", SetBalance<Currency::Hard>);
  features.states.Add("keys", SetKeys);
  features.states.Add("fragments", SetFragments);
  features.states.Add("cards", AddMissingCards);
  features.states.Add("deck", SetActiveCards);
  features.states.Add("items", AddItems);
  features.states.Add("grant", GrantAll);
  features.states.Add("set", SetAsTheyStand);
}

}  // namespace server
