#include "support/holdings.hpp"

#include <algorithm>

#include "contracts/shop/services/i_item_service.hpp"
#include "data/player/decks/i_player_card_deck_service.hpp"
#include "data/player/i_player_card_collection_service.hpp"
#include "data/player/local_player_account_service.hpp"
#include "server/game_server.hpp"
#include "server/world/goods.hpp"
#include "system/registry/registry.hpp"

using namespace AshvarKradel;
using std::to_string;
using zolvek::system::Get;
using Words = std::vector<std::string>;

static std::string Line(const char* what, std::initializer_list<int32_t> numbers) {
  std::string line = what;
  for (int32_t number : numbers) line += " " + to_string(number);
  return line;
}

static Words Sorted(Words words) {
  std::ranges::sort(words);
  return words;
}

Words HoldingsShown() {
  auto account = Get<Player::LocalPlayerAccountService>();
  Player::LocalPlayer& player = account->Player;
  Words lines{Line("balances", {player.SoftCurrency(), player.HardCurrency(),
                                player.GetAccountForCurrencyId(3)->Balance})};
  for (auto& [id, card] : Get<Player::IPlayerCardCollectionService>()->LocalPlayerCardsByPlayerCardId()) {
    lines.push_back(Line("card", {id, card->CardId, card->Xp, card->BonusDicesCount, card->Seal}));
    for (auto& worn : card->ItemsReferences) lines.push_back(Line("worn", {id, worn.ItemId, worn.SlotId}));
  }
  for (auto& [seal, stock] : account->SealsStockPerType())
    if (stock.PiecesAmount) lines.push_back(Line("fragments", {int32_t(seal), stock.PiecesAmount}));
  for (auto& item : Get<item::IItemService>()->PlayerItems())
    lines.push_back(Line("item", {item->Id, item->BaseId(), item->Level}));
  return Sorted(lines);
}

Words HoldingsOnServer(server::GameServer& gameServer) {
  using server::Balance, server::Currency;
  Words lines;
  int32_t playerId = Get<Player::LocalPlayerAccountService>()->Player.Id;
  gameServer.Do([&](server::World& world) {
    engine::ValueTable& his = *world.players.OfId(playerId);
    lines.push_back(Line("balances", {Balance(his, Currency::Cash), Balance(his, Currency::Coins),
                                      Balance(his, Currency::ItemFragments)}));
    for (auto& [key, card] : his["cartes_player"].AsTable()) {
      int32_t id = card["id"].AsInt();
      lines.push_back(Line("card", {id, card["id_carte"].AsInt(), card["xp"].AsInt(),
                                    card["nb_dice_bonus"].AsInt(), card["type_cadre"].AsInt()}));
      for (auto& worn : card["items"].AsList())
        lines.push_back(Line("worn", {id, worn["id"].AsInt(), worn["slot"].AsInt()}));
    }
    for (int32_t seal = 1; seal <= 9; ++seal)
      if (int32_t count = server::Fragments(his, seal)) lines.push_back(Line("fragments", {seal, count}));
    for (auto& item : his["player_items"].AsList())
      lines.push_back(Line("item", {item["id"].AsInt(), item["id_item"].AsInt(), item["level"].AsInt()}));
  });
  return Sorted(lines);
}

// The server hears only of complete decks.
static void AddLevelAndDecks(const engine::ValueTable& his, Words& shown, Words& onServer) {
  Player::LocalPlayer& player = Get<Player::LocalPlayerAccountService>()->Player;
  shown.push_back(Line("level", {player.Level, player.Experience}));
  onServer.push_back(Line("level", {his["xpInfos"]["niveau"].AsInt(), his["xpInfos"]["xp"].AsInt()}));

  auto decks = Get<Player::IPlayerCardDeckService>();
  if (decks->IsLocalPlayerActiveDeckValid()) {
    shown.push_back(Line("active deck", {decks->LocalPlayerActiveDeck()}));
    onServer.push_back(Line("active deck", {his["decks"]["active_deck"].AsInt()}));
  }
  for (auto& [slot, deck] : decks->LocalPlayerDecks()) {
    if (!deck.IsDeckFull()) continue;
    for (int32_t card : deck.Cards) shown.push_back(Line("in deck", {slot, card}));
    const engine::Value& cards = his["decks"]["decks"][to_string(slot)]["card_slots"];
    for (size_t i = 0; i < cards.Size(); ++i) onServer.push_back(Line("in deck", {slot, cards[i].AsInt()}));
  }
}

Words DifferencesFromServer(server::GameServer& gameServer) {
  Words shown = HoldingsShown(), onServer = HoldingsOnServer(gameServer), differences;
  int32_t playerId = Get<Player::LocalPlayerAccountService>()->Player.Id;
  gameServer.Do(
      [&](server::World& world) { AddLevelAndDecks(*world.players.OfId(playerId), shown, onServer); });
  for (const std::string& line : shown)
    if (std::ranges::count(onServer, line) == 0) differences.push_back("only on the client: " + line);
  for (const std::string& line : onServer)
    if (std::ranges::count(shown, line) == 0) differences.push_back("only on the server: " + line);
  return differences;
}
