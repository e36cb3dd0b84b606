#include "server/collection/collection.hpp"

#include "server/world/goods.hpp"

namespace server {

ValueTable* OwnedCopy(const ValueTable& player, int32_t playerCardId) {
  const Value& card = player["cartes_player"][std::to_string(playerCardId)];
  return card.IsTable() ? &card.AsTable() : nullptr;
}

static ValueTable SeeNewCard(GatewayCall& call) {
  ValueTable* card = OwnedCopy(*call.player, call.parameters[0].AsInt());
  if (!card) return Refusal(call, "_CARD_NOT_OWNED");
  card->Set("new_state", false);
  return Success({{"collection_id", (*card)["id"]}});
}

static void AddOwnedCards(GatewayCall& call, ValueTable& reply) {
  CopyKeys(*call.player, {"cartes_player", "decks"}, reply);
}

static void GiveFirstCards(World& world, ValueTable& player) {
  for (const Value& card : world.data["first_cards"].AsList()) GiveCard(player, card.AsInt());
  const Value& fragments = world.data["first_fragments"];
  GiveFragments(player, fragments["seal"].AsInt(), fragments["count"].AsInt());
}

void AddCollection(Features& features) {
  AddCardStatistics(features);
  AddDecks(features);
  AddSeals(features);
  features.startUpReply.push_back(AddOwnedCards);
  features.newPlayer.push_back(GiveFirstCards);
  features.calls.Add("Collection_seeNewCard", SeeNewCard);
}

}  // namespace server
