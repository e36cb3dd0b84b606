#include "server/match/decks.hpp"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "engine/base/number_text.hpp"
#include "server/catalogue/catalogue.hpp"
#include "server/world/goods.hpp"
#include "server/world/tables.hpp"

namespace server {

using referee::Card;
using referee::Chance;
using std::to_string;

static const Value& Listed(World& world, int32_t cardId) {
  struct Listing {
    Value cards;
  };
  Value& cards = world.Memory<Listing>().cards;
  if (cards.IsNone()) cards = Catalogue(world, "us")["cartes"];
  return cards[to_string(cardId)];
}

// ---- decks

Deck OwnDeck(const ValueTable& player) {
  Deck deck;
  for (const ValueTable* owned : ActiveDeck(player)) {
    const ValueTable& card = *owned;
    deck.push_back(
        {card["id_carte"].AsInt(), std::max(0, card["type_cadre"].AsInt()), card["nb_dice_bonus"].AsInt()});
    for (const Value& worn : card["items"].AsList())
      if (const Value& item = FindWithId(player["player_items"], worn["id"].AsInt()); item.IsTable())
        deck.back().items.push_back(
            {item["id"].AsInt(), item["id_item"].AsInt(), item["level"].AsInt(), worn["slot"].AsInt()});
  }
  return deck;
}

Deck BareDeck(const std::vector<int32_t>& cardIds) {
  Deck deck;
  for (int32_t id : cardIds) deck.push_back({id});
  return deck;
}

Deck RandomDeck(const World& world, const Deck& like, Chance& chance) {
  std::vector<size_t> characters(world.data["characters"].Size());
  std::iota(characters.begin(), characters.end(), 0);
  Deck deck;
  for (const DeckCard& card : like) {
    auto drawn = characters.begin() + chance.Below(characters.size());
    deck.push_back({CardId(*drawn, LevelOfCard(card.cardId))});
    characters.erase(drawn);
  }
  return deck;
}

static int32_t SlotFor(const World& world, const Value& item) {
  for (auto& [slot, tag] : world.data["items_card_slots_schema"].AsTable())
    if (std::ranges::count(item["tags"].AsList(), tag)) return engine::RequireInt(slot.AsText());
  return 0;
}

void Gear(const World& world, Deck& deck, int32_t cards, Chance& chance) {
  auto any = [&](const Value& list) { return list[size_t(chance.Below(list.Size()))]; };
  for (int32_t i = 0; i < std::min(cards, int32_t(deck.size())); ++i) {
    DeckCard& card = deck[size_t(i)];
    card.seal = any(world.data["seals"])["id"].AsInt();
    Value item = any(world.data["items"]);
    card.items = {{i + 1, item["id"].AsInt(), 1, SlotFor(world, item)}};
    card.bonusDice = 1;
  }
}

bool CanFight(World& world, const Deck& deck) {
  auto isListed = [&](const DeckCard& card) { return Listed(world, card.cardId).IsTable(); };
  return deck.size() == kCardsInADeck && std::ranges::all_of(deck, isListed);
}

// ---- cards

static Value GroupRecord(const Value& group) {
  return ValueTable{{"id", group["id"]},
                    {"slug", group["slug"]},
                    {"id_nom", engine::TextForm(group["id"])},
                    {"version", engine::TextForm(group["version"])}};
}

static ValueTable Looks(const Value& listed, const DeckCard& card, int32_t owner, int32_t user) {
  return {{"id_listing", card.cardId},
          {"id_nom", listed["id_nom"]},
          {"niveau", listed["niveau"]},
          {"version", listed["version"]},
          {"force_init", listed["force"]},
          {"type_cadre", card.seal},
          {"nb_dice_bonus", card.bonusDice},
          {"ownerID", owner},
          {"user_id", user},
          {"sponsors", GroupRecord(listed["sponsors"])},
          {"classe", GroupRecord(listed["classe"])},
          {"race", GroupRecord(listed["race"])},
          {"capacites", Value::List()},
          {"items", Value::List()},
          {"activated", true},
          {"forceMutliply", 1},
          {"gloire", 0},
          {"gloire_init", 0},
          {"grade", 0},
          {"rewardAdd", 0}};
}

static void AddSkill(const World& world, Card& card, const Value& listed) {
  referee::Skill skill{listed["effet"].AsInt(), listed["valeur"].AsInt()};
  for (const Value& face : listed["activation"].AsList()) skill.dice.push_back(face.AsInt());
  if (const Value& race = FindWithId(world.data["effects"], skill.effect)["against"]; !race.IsNone())
    skill.against = race.AsInt();
  card.skills.push_back(skill);

  const Value& script = listed["script_effet"];
  ValueTable effect{{"id", skill.effect},
                    {"id_nom", engine::TextForm(script["id_nom"])},
                    {"id_description", engine::TextForm(script["id_description"])},
                    {"value", skill.value}};
  card.looks["capacites"].AsList().push_back(ValueTable{
      {"nb", 1}, {"valeur", skill.value}, {"activation", listed["activation"]}, {"script_effet", effect}});
}

static void AddItem(const World& world, Card& card, const DeckCard::WornItem& worn) {
  using enum referee::Item::Kind;
  static const std::map<std::string, referee::Item::Kind> kinds = {
      {"weapon", Weapon}, {"armour", Armour}, {"cloak", Cloak}, {"die", Die}, {"quill", Quill}};
  const Value& kind = world.data["item_effects"][to_string(worn.itemId)];
  if (kind.IsNone()) return;
  double multiplier =
      engine::RequireDouble(world.data["items_level_multipliers"][to_string(worn.level)].AsText());
  auto power = int32_t(std::ceil(FindWithId(world.data["items"], worn.itemId)["value"].AsInt() * multiplier));
  card.items.push_back({kinds.at(kind.AsText()), worn.id, worn.slot, power});
  card.looks["items"].AsList().push_back(ValueTable{{"idItem", worn.itemId},
                                                    {"idPlayerItem", worn.id},
                                                    {"level", worn.level},
                                                    {"value", power},
                                                    {"slot", worn.slot}});
}

std::vector<Card> MatchCards(World& world, const Deck& deck, int32_t firstId, int32_t owner, int32_t user) {
  std::vector<Card> cards;
  for (DeckCard own : deck) {
    const Value& listed = Listed(world, own.cardId);
    Card card{.id = firstId++,
              .listing = own.cardId,
              .guild = listed["sponsors"]["id"].AsInt(),
              .race = listed["race"]["id"].AsInt(),
              .strength = listed["force"].AsInt(),
              .seal = own.seal,
              .bonusDice = own.bonusDice,
              .looks = Looks(listed, own, owner, user)};
    for (const Value& skill : listed["capacites"].AsList()) AddSkill(world, card, skill);
    std::ranges::sort(own.items, {}, &DeckCard::WornItem::slot);
    for (auto& item : own.items) AddItem(world, card, item);
    if (const Value& seal = FindWithId(world.data["seals"], own.seal);
        seal.IsTable() && seal["value"].AsInt())
      card.alterations[seal["effect"].AsInt()] = seal["value"].AsInt();
    cards.push_back(std::move(card));
  }
  return cards;
}

}  // namespace server
