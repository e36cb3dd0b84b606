#include "support/holdings.hpp"

#include <algorithm>

#include "contracts/shop/services/i_item_service.hpp"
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
    lines.push_back(Line("card", {id, card->CardId, card->Xp, card->BonusDicesCount}));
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
      lines.push_back(
          Line("card", {id, card["id_carte"].AsInt(), card["xp"].AsInt(), card["nb_dice_bonus"].AsInt()}));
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
