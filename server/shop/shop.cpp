#include "server/shop/shop.hpp"

namespace server {

ValueTable& WithId(const Value& list, int32_t id) {
  for (const Value& one : list.AsList())
    if (one["id"] == Value(id)) return one.AsTable();
  throw std::invalid_argument("there is nothing with the id " + std::to_string(id));
}

int32_t ShopSetting(const World& world, const char* name) {
  return world.data["defines"][name].AsInt();
}

ValueTable WithBalances(const ValueTable& player) {
  return Success({{"cash", player["cash"]}, {"coins", player["coins"]}});
}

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
