/*
 * Compares what the client believes the player owns with what the server has stored. Each side is
 * flattened into a map from a readable name to a number, so that balances, cards, items and decks
 * can all be compared by one loop. Both sides must spell a name alike, or one belonging would show
 * up as two differences.
 */
#include "support/wandering/belongings.hpp"

#include "contracts/shop/services/i_item_service.hpp"
#include "data/player/decks/i_player_card_deck_service.hpp"
#include "data/player/i_player_card_collection_service.hpp"
#include "data/player/local_player_account_service.hpp"
#include "server/world/goods.hpp"
#include "support/whole_client.hpp"
#include "system/registry/registry.hpp"

using namespace AshvarKradel;
using engine::Value;
using std::to_string;
using zolvek::system::Get;

using Belongings = std::map<std::string, int32_t>;  // "card 7: seal" is 3; what is missing is 0

static std::string Of(const char* thing, int32_t id, const std::string& what) {
  return std::string(thing) + " " + to_string(id) + ": " + what;
}

static Belongings OnClient(Player::LocalPlayer& player) {
  auto* itemFragments = player.GetAccountForCurrencyId(int32_t(server::Currency::ItemFragments));
  Belongings all{{"cash", player.SoftCurrency()},
                 {"coins", player.HardCurrency()},
                 {"item fragments", itemFragments ? itemFragments->Balance : 0},
                 {"level", player.Level},
                 {"experience", player.Experience},
                 {"active deck", Get<Player::IPlayerCardDeckService>()->LocalPlayerActiveDeck()}};
  for (auto& [seal, stock] : Get<Player::LocalPlayerAccountService>()->SealsStockPerType())
    all[Of("seal", int32_t(seal), "fragments")] = stock.PiecesAmount;
  for (auto& [id, card] : Get<Player::IPlayerCardCollectionService>()->LocalPlayerCardsByPlayerCardId()) {
    all[Of("card", id, "kind")] = card->CardId;
    all[Of("card", id, "seal")] = card->Seal;
    all[Of("card", id, "dice")] = card->BonusDicesCount;
    // An item is filed under its own id, with the card that carries it as the number. An item on
    // no card has no entry and so counts as 0.
    for (auto& item : card->ItemsReferences) all[Of("item", item.ItemId, "card")] = id;
  }
  for (auto& item : Get<item::IItemService>()->PlayerItems())
    all[Of("item", item->Id, "level")] = item->Level;
  for (auto& [slot, deck] : Get<Player::IPlayerCardDeckService>()->LocalPlayerDecks())
    for (int32_t card : deck.Cards) all[Of("deck", slot, "card " + to_string(card))] = deck.IsDeckFull();
  return all;
}

// Reads the stored player, but also asks the client's deck service which decks are complete, so it
// must run while that client is in the game.
static Belongings OnServer(const engine::ValueTable& player) {
  using server::Currency;
  Belongings all{{"cash", Balance(player, Currency::Cash)},
                 {"coins", Balance(player, Currency::Coins)},
                 {"item fragments", Balance(player, Currency::ItemFragments)},
                 {"level", player["xpInfos"]["niveau"].AsInt()},
                 {"experience", player["xpInfos"]["xp"].AsInt()}};
  for (int32_t seal = 0; seal <= int32_t(SealState::RAGE); ++seal)
    all[Of("seal", seal, "fragments")] = server::Fragments(player, seal);
  for (auto& [key, card] : player["cartes_player"].AsTable()) {
    int32_t id = card["id"].AsInt();
    all[Of("card", id, "kind")] = card["id_carte"].AsInt();
    all[Of("card", id, "seal")] = card["type_cadre"].AsInt();
    all[Of("card", id, "dice")] = card["nb_dice_bonus"].AsInt();
    for (const Value& item : card["items"].AsList()) all[Of("item", item["id"].AsInt(), "card")] = id;
  }
  for (const Value& item : player["player_items"].AsList())
    all[Of("item", item["id"].AsInt(), "level")] = item["level"].AsInt();

  // The server hears only of complete decks.
  auto decks = Get<Player::IPlayerCardDeckService>();
  // While the client's active deck is incomplete, its own slot is taken for the server's, so that
  // the two can't differ.
  all["active deck"] = decks->IsLocalPlayerActiveDeckValid() ? player["decks"]["active_deck"].AsInt()
                                                             : decks->LocalPlayerActiveDeck();
  for (auto& [key, deck] : player["decks"]["decks"].AsTable())
    if (int32_t slot = deck["deck_slot"].AsInt(); decks->IsLocalPlayerDeckValid(slot))
      for (const Value& card : deck["card_slots"].AsList())
        all[Of("deck", slot, "card " + to_string(card.AsInt()))] = true;
  return all;
}

std::vector<std::string> DifferencesFromServer(WholeClient& client) {
  Belongings here = OnClient(client.Player()), there;
  // The player is dereferenced unchecked, so he must have an account on the server.
  client.server->Do([&](server::World& world) { there = OnServer(*world.players.OfId(client.Player().Id)); });
  // Adds what only the server has, as 0, since the loop below goes through the client's names
  // alone. A card 9 of kind 34 that the client lacks gives "card 9: kind is 0, on the server 34".
  for (auto& [what, count] : there) here.try_emplace(what);
  std::vector<std::string> differences;
  for (auto& [what, count] : here)
    if (count != there[what])
      differences.push_back(what + " is " + to_string(count) + ", on the server " + to_string(there[what]));
  return differences;
}
