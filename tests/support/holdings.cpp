#include "support/holdings.hpp"

#include "contracts/shop/services/i_item_service.hpp"
#include "data/player/i_player_card_collection_service.hpp"
#include "data/player/local_player_account_service.hpp"
#include "server/game_server.hpp"
#include "server/world/goods.hpp"
#include "support/holdings/both_sides.hpp"
#include "system/registry/registry.hpp"

using namespace AshvarKradel;
using zolvek::system::Get;

Holdings HoldingsShown() {
  auto account = Get<Player::LocalPlayerAccountService>();
  Player::LocalPlayer& player = account->Player;
  Holdings shown{{"balances", Words(player.SoftCurrency(), player.HardCurrency(),
                                    player.GetAccountForCurrencyId(3)->Balance)}};
  for (auto& [id, card] : Get<Player::IPlayerCardCollectionService>()->LocalPlayerCardsByPlayerCardId()) {
    shown[Words("card", id)] = Words(card->CardId, card->Xp, card->BonusDicesCount, card->Seal);
    for (auto& worn : card->ItemsReferences)
      shown[Words("card", id, "wears", worn.ItemId)] = Words(worn.SlotId);
  }
  for (auto& [seal, stock] : account->SealsStockPerType())
    if (stock.PiecesAmount) shown[Words("fragments", int(seal))] = Words(stock.PiecesAmount);
  for (auto& item : Get<item::IItemService>()->PlayerItems())
    shown[Words("item", item->Id)] = Words(item->BaseId(), item->Level);
  return shown;
}

static Holdings HoldingsOf(const engine::ValueTable& stored) {
  using server::Balance, server::Currency;
  Holdings owned{{"balances", Words(Balance(stored, Currency::Soft), Balance(stored, Currency::Hard),
                                    Balance(stored, Currency::ItemFragments))}};
  for (auto& [key, card] : stored["cartes_player"].AsTable()) {
    int32_t id = card["id"].AsInt();
    owned[Words("card", id)] = Words(card["id_carte"].AsInt(), card["xp"].AsInt(),
                                     card["nb_dice_bonus"].AsInt(), card["type_cadre"].AsInt());
    for (auto& worn : card["items"].AsList())
      owned[Words("card", id, "wears", worn["id"].AsInt())] = Words(worn["slot"].AsInt());
  }
  for (int32_t seal = 1; seal <= 9; ++seal)
    if (int32_t count = server::Fragments(stored, seal)) owned[Words("fragments", seal)] = Words(count);
  for (auto& item : stored["player_items"].AsList())
    owned[Words("item", item["id"].AsInt())] = Words(item["id_item"].AsInt(), item["level"].AsInt());
  return owned;
}

static void LookAtPlayer(server::GameServer& gameServer,
                         const std::function<void(server::World&, engine::ValueTable&)>& look) {
  int32_t playerId = Get<Player::LocalPlayerAccountService>()->Player.Id;
  gameServer.Do([&](server::World& world) { look(world, *world.players.OfId(playerId)); });
}

Holdings HoldingsOnServer(server::GameServer& gameServer) {
  Holdings owned;
  LookAtPlayer(gameServer, [&](auto&, auto& stored) { owned = HoldingsOf(stored); });
  return owned;
}

static std::vector<std::string> Differences(const Holdings& shown, const Holdings& onServer) {
  std::vector<std::string> differences;
  for (auto& [thing, state] : shown) {
    auto other = onServer.find(thing);
    if (other == onServer.end())
      differences.push_back("only the client has " + thing + ": " + state);
    else if (other->second != state)
      differences.push_back(thing + " is " + state + " for the client, and " + other->second +
                            " for the server");
  }
  for (auto& [thing, state] : onServer)
    if (!shown.contains(thing)) differences.push_back("only the server has " + thing + ": " + state);
  return differences;
}

std::vector<std::string> DifferencesFromServer(server::GameServer& gameServer) {
  std::vector<std::string> differences;
  LookAtPlayer(gameServer, [&](server::World& world, engine::ValueTable& stored) {
    BothSides sides{world, stored, HoldingsShown(), HoldingsOf(stored)};
    for (auto add : {AddAccount, AddHeader, AddDecks, AddCatalogue, AddSurvival, AddWhatWaits, AddMails,
                     AddFriends, AddClan, AddQuests, AddProfile})
      add(sides);
    differences = Differences(sides.shown, sides.onServer);
  });
  return differences;
}
