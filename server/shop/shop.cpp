#include "server/shop/shop.hpp"

#include "server/world/tables.hpp"

namespace server {

ValueTable WithBalancesAndCards(const ValueTable& player) {
  ValueTable reply = WithBalances(player);
  reply.Set("cartes_player", player["cartes_player"]);
  return reply;
}

void AddShop(Features& features) {
  for (auto* add : {AddBoosterPictures, AddBoosters, AddChests, AddEmotePictures, AddEmotes, AddItemCalls,
                    AddOpenings, AddPacks, AddPrizes, AddPurchases, AddShopPictures})
    add(features);
}

}  // namespace server
