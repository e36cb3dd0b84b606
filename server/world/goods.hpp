#pragma once
#include <vector>

#include "server/world/world.hpp"

// The one way to pay and to grant. Who can't pay loses nothing, and false is the answer.
namespace server {

// A reward as the client reads it: {"type": "currency", "currency": "cash", "quantity": 50}; or "card" and
// "card_extra_dice" with "id_card", "item" with "item_id", "seal" with "id_seal", or a type that a feature
// has added. Throws for others.
void Grant(World& world, ValueTable& player, const Value& entry);
int32_t QuantityOf(const Value& entry);

// By their ids in the data. The words are crossed: players see the soft currency as coins and the hard one as
// Vorn, while calls and stored players say "cash" for the soft one, and "coins" for the hard one.
enum class Currency { Soft = 1, Hard = 2, ItemFragments = 3 };
Currency CurrencyNamed(const std::string& word);  // also "soft" or "hard"; throws for others
int32_t Balance(const ValueTable& player, Currency currency);
void Give(ValueTable& player, Currency currency, int32_t amount);
[[nodiscard]] bool Pay(ValueTable& player, Currency currency, int32_t amount);

// Keys come back one by one, each after the time that the settings name.
void RefillKeys(const World& world, ValueTable& player);
void FillUpKeys(const World& world, ValueTable& player);  // at once
[[nodiscard]] bool PayKeys(const World& world, ValueTable& player, int32_t count);

// A level that is earned waits until the client asks for its reward.
int32_t GiveExperience(ValueTable& player, int32_t xp);  // gives NewLevel
int32_t NewLevel(const ValueTable& player);              // the one that waits, or 0
void RaiseLevel(ValueTable& player);

inline constexpr int32_t kMostBonusDice = 3;  // of one card

// Cards are named by their ids in the catalogue. A player may have several copies.
ValueTable& GiveCard(ValueTable& player, int32_t cardId);
ValueTable* OwnedCard(const ValueTable& player, int32_t cardId);  // the first copy; null when there is none
ValueTable* OwnedAtAnyLevel(const ValueTable& player, int32_t cardId);  // the highest of that character
inline constexpr size_t kCardsInADeck = 5;
std::vector<ValueTable*> ActiveDeck(const ValueTable& player);  // those of its cards that the player owns
// It keeps its seal, its dice, its items and its places in the player's decks.
void RaiseCard(ValueTable& player, ValueTable& card, int32_t newId);

ValueTable& GiveItem(ValueTable& player, int32_t itemId);

// The fragments of one seal.
int32_t Fragments(const ValueTable& player, int32_t seal);
void GiveFragments(ValueTable& player, int32_t seal, int32_t count);
[[nodiscard]] bool PayFragments(ValueTable& player, int32_t seal, int32_t count);

}  // namespace server
