#include <set>

#include "server/collection/collection.hpp"
#include "server/world/goods.hpp"

namespace server {

static bool AreDifferentAndOwned(const ValueTable& player, const ValueList& cards) {
  std::set<int32_t> owned;
  for (const Value& card : cards)
    if (OwnedCard(player, card.AsInt())) owned.insert(card.AsInt());
  return owned.size() == cards.size();
}

static ValueTable SetDeck(GatewayCall& call) {
  const ValueList& slotAndCards = call.parameters.AsList();
  if (slotAndCards.size() != 1 + kCardsInADeck) return Refusal(call, "_SERVER_REFUSES");
  ValueList cards(slotAndCards.begin() + 1, slotAndCards.end());
  if (!AreDifferentAndOwned(*call.player, cards)) return Refusal(call, "_SERVER_REFUSES");
  int32_t slot = slotAndCards[0].AsInt();
  (*call.player)["decks"]["decks"].AsTable().Set(std::to_string(slot),
                                                 ValueTable{{"deck_slot", slot}, {"card_slots", cards}});
  return Success();
}

static ValueTable SetActiveDeck(GatewayCall& call) {
  const Value& decks = (*call.player)["decks"];
  int32_t slot = call.parameters[0].AsInt();
  if (!decks["decks"].AsTable().Has(std::to_string(slot))) return Refusal(call, "_SERVER_REFUSES");
  decks.AsTable().Set("active_deck", slot);
  return Success();
}

// Here each card stands under its position.
static Value Positioned(const Value& deck) {
  ValueTable cards;
  for (const Value& card : deck["card_slots"].AsList()) cards.Set(std::to_string(cards.Size()), card);
  return ValueTable{{"deck_slot", deck["deck_slot"]}, {"card_slots", cards}};
}

static ValueTable Deck(GatewayCall& call) {
  const Value& deck = (*call.player)["decks"]["decks"][std::to_string(call.parameters[0].AsInt())];
  return deck.IsTable() ? Success({{"player_deck", Positioned(deck)}}) : Success();
}

static ValueTable Decks(GatewayCall& call) {
  ValueTable decks;
  for (auto& [slot, deck] : (*call.player)["decks"]["decks"].AsTable()) decks.Set(slot, Positioned(deck));
  return Success({{"player_decks", decks}});
}

void AddDecks(Features& features) {
  features.calls.Add("PlayerDeckGateway_setDeck", SetDeck);
  features.calls.Add("PlayerDeckGateway_setActivePlayerDeck", SetActiveDeck);
  features.calls.Add("PlayerDeckGateway_getPlayerDeck", Deck);
  features.calls.Add("PlayerDeckGateway_getPlayerDecks", Decks);
}

}  // namespace server
