/*
 * Fills a player's table with the starting values he lacks, then gives him a token, a name of his
 * own and his first cards. GiveStart can run again on an old player: it adds keys that are new in
 * the data and leaves what he has. GiveCard also works alone, for cards won later.
 */
#include "server/new_player.hpp"

#include "engine/base/json.hpp"
#include "engine/base/secure_random.hpp"
#include "server/world.hpp"

namespace server {

using engine::Value;
using engine::ValueTable;

// One that can be changed without changing the original.
static Value Copy(const Value& value) {
  // Lists and tables go through JSON text and back, so the result shares nothing with the world's
  // data.
  if (!value.IsList() && !value.IsTable()) return value;
  return *engine::ParseJson(engine::WriteJson(value), engine::JsonNumbers::Exact);
}

void GiveCard(ValueTable& player, int32_t cardId) {
  if (!player.Has("cartes_player")) player.Set("cartes_player", Value::Table());
  ValueTable& cards = player["cartes_player"].AsTable();
  // Starts after the number of cards and steps over ids in use: with cards 1 and 3 it tries 3,
  // then takes 4.
  int32_t id = int32_t(cards.Size()) + 1;
  while (cards.Has(std::to_string(id))) ++id;
  cards.Set(std::to_string(id), ValueTable{{"id", id},
                                           {"id_joueur", player["id"]},
                                           {"id_carte", cardId},
                                           {"active", true},
                                           {"xp", 0},
                                           {"type_cadre", -1},
                                           {"position", 0},
                                           {"new_state", false},
                                           {"nb_dice_bonus", 0},
                                           {"items", Value::List()}});
}

void GiveStart(const World& world, ValueTable& player) {
  for (auto& [key, value] : world.data["new_player"].AsTable())
    if (!player.Find(key)) player.Set(key, Copy(value));
  if (!player.Has("token")) player.Set("token", engine::NewGuid());
  // Having cards marks a player who has been through this before. Without this return his id would
  // be appended to the name again and the first cards given twice.
  if (player.Has("cartes_player")) return;
  player.Set("tmpPseudo",
             player["tmpPseudo"].AsText() + std::to_string(player["id"].AsInt()));  // nobody else's
  for (const Value& card : world.data["first_cards"].AsList()) GiveCard(player, card.AsInt());
}

}  // namespace server
