#include "server/menu/menu.hpp"
#include "server/world/goods.hpp"

namespace server {

static Value BaseInfos(const World& world, const ValueTable& player) {
  int32_t won = player["wonGamesCount"].AsInt(), lost = player["lostGamesCount"].AsInt(),
          draw = player["drawGamesCount"].AsInt();
  return Value::Table({{"nb_partie", won + lost + draw},
                       {"nb_gagne", won},
                       {"nb_perdu", lost},
                       {"nb_draw", draw},
                       {"niveau", player["xpInfos"]["niveau"]},
                       {"inscription", "2024-01-01"},
                       {"action", engine::DateTime::FromUnixSeconds(world.clock.Now()).Format("%Y-%m-%d")},
                       {"pays", "FR"}});
}

static ValueList Deck(const ValueTable& player) {
  ValueList deck;
  for (const ValueTable* owned : ActiveDeck(player)) {
    ValueTable card;
    CopyKeys(*owned, {"id_carte", "type_cadre", "nb_dice_bonus"}, card);
    deck.push_back(std::move(card));
  }
  return deck;
}

static ValueTable Profile(GatewayCall& call) {
  const Value& which = call.parameters[0];
  const ValueTable* player = call.world.players.OfId((which.IsTable() ? which["id"] : which).AsInt());
  if (!player) return Refusal(call, "_SERVER_REFUSES");
  const ValueTable& of = *player;
  Value collection = Value::List();
  for (auto& [id, card] : of["cartes_player"].AsTable()) collection.AsList().push_back(card["id_carte"]);
  ValueTable reply = Success({{"infosBase", BaseInfos(call.world, of)},
                              {"nbAmis", 0},
                              {"collection", collection},
                              {"id_joueur_cloned", of["id"]},
                              {"deck", Deck(of)},
                              {"trophee", Value::Table({{"nb", of["nbTrophee"]}, {"max", 100}})}});
  for (const char* record : {"nb_kills", "max_degats", "cumul_degats"})  // until he has fought
    reply.Set(record, ValueTable{{"id_carte", collection[0]}, {record, 0}});
  for (auto* share : AllFeatures().profileReply) share(call.world, of, reply);
  return reply;
}

void AddProfile(Features& features) {
  features.calls.Add("Player_getPlayerProfil", Profile);
}

}  // namespace server
