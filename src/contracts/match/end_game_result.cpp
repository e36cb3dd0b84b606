/*
 * Reads the gateway's answer after a match, first the trophies by card and then the survival block
 * if there is one.
 */
#include "contracts/match/end_game_result.hpp"

#include "networking/http/fields.hpp"

namespace AshvarKradel::Game {

GetEndGameResultResponseData::GetEndGameResultResponseData(const engine::ValueTable& table) {
  ReadFields(table, {{"trophee_cards", CardsTrophies}});
  // Comes after the trophies are read, so a match outside survival still delivers them.
  if (!table["infoSurvival"].IsTable()) return;
  engine::ValueTable season = table["infoSurvival"].AsTable();
  if (!season["rewards"].IsList()) season.Set("rewards", engine::Value::List());  // the trophies still count
  SurvivalBlock::Read(season);
}

}  // namespace AshvarKradel::Game
