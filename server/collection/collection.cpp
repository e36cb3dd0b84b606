#include "server/collection/collection.hpp"
#include "server/world/goods.hpp"

namespace server {

static ValueTable Seals(GatewayCall& call) {
  ValueTable stocks;
  for (const Value& seal : call.world.data["seals"].AsList()) {
    int32_t id = seal["id"].AsInt(), fragments = Fragments(*call.player, id),
            limit = seal["fragments"].AsInt();
    stocks.Set(std::to_string(id),
               ValueTable{{"nb", fragments / limit}, {"fragments", fragments}, {"fragmentsLimite", limit}});
  }
  return Success({{"dispo", stocks}});
}

static ValueTable Nemesis(GatewayCall&) {
  return Success({{"ids_max_loose", false}});  // nobody has lost yet
}

static void AddOwnedCards(GatewayCall& call, ValueTable& reply) {
  CopyKeys(*call.player, {"cartes_player", "decks"}, reply);
}

static void GiveFirstCards(World& world, ValueTable& player) {
  for (const Value& card : world.data["first_cards"].AsList()) GiveCard(player, card.AsInt());
}

void AddCollection(Features& features) {
  AddDecks(features);
  features.startUpReply.push_back(AddOwnedCards);
  features.newPlayer.push_back(GiveFirstCards);
  features.calls.Add("Collection_getCadresDisponible", Seals);
  features.calls.Add("Collection_getNemesisCards", Nemesis);
}

}  // namespace server
