#pragma once
#include "server/match/referee/card.hpp"
#include "server/match/referee/chance.hpp"
#include "server/world/world.hpp"

// From the catalogue and from what players own to the cards of a match.
namespace server {

// A card of the catalogue, and what it wears.
struct DeckCard {
  struct WornItem {
    int32_t id = 0;      // among its owner's items
    int32_t itemId = 0;  // in the catalogue
    int32_t level = 1, slot = 0;
  };
  int32_t cardId = 0;
  int32_t seal = 0, bonusDice = 0;
  std::vector<WornItem> items;
};
using Deck = std::vector<DeckCard>;

Deck OwnDeck(const ValueTable& player);
Deck BareDeck(const std::vector<int32_t>& cardIds);
Deck RandomDeck(const World& world, const Deck& like, referee::Chance& chance);  // others, of the same levels
// Its first cards each get a seal, an item and one more die.
void Gear(const World& world, Deck& deck, int32_t cards, referee::Chance& chance);
bool CanFight(World& world, const Deck& deck);  // five cards that the catalogue knows

// With the ids that follow the first. Owned cards' own ids would collide between players.
std::vector<referee::Card> MatchCards(World& world, const Deck& deck, int32_t firstId, int32_t owner,
                                      int32_t user);

}  // namespace server
