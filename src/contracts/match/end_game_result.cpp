#include "contracts/match/end_game_result.hpp"

#include "networking/http/fields.hpp"

namespace AshvarKradel::Game {

GetEndGameResultResponseData::GetEndGameResultResponseData(const engine::ValueTable& table) {
  ReadFields(table, {{"trophee_cards", CardsTrophies}});
  if (table["infoSurvival"].IsTable()) SurvivalBlock::Read(table["infoSurvival"].AsTable());
}

}  // namespace AshvarKradel::Game
