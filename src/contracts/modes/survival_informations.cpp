/*
 * Fills the season and the player's run from one table of the server. SurvivalBlock::Read hands
 * the whole table to the season, whose fields lie at its top level, and takes the run from the
 * nested "info".
 */
#include "contracts/modes/survival_informations.hpp"

namespace AshvarKradel::Survival {

using engine::ValueTable;

void SurvivalInformations::Read(const ValueTable& table) {
  // Checked before ReadFields, so a table without a list throws while the season's fields are
  // still as they were.
  if (!table["rewards"].IsList()) throw std::invalid_argument("a survival season lacks its \"rewards\"");
  ReadFields(table,
             {{"id", SurvivalId}, {"fin", EndTimeInSeconds}, {"id_nom", NameId}, {"rewards", Rewards}});
}

void PlayerSurvivalInformations::Read(const ValueTable& table) {
  ReadFields(table, {{"id_survival", SurvivalId},
                     {"id_joueur", PlayerId},
                     {"elo", PlayerElo},
                     {"nb_win", PlayerWinCount},
                     {"nb_loose", PlayerLooseCount},
                     {"has_view_reward", HasViewedReward},
                     {"selection_1", PlayerSelections[0]},
                     {"selection_2", PlayerSelections[1]},
                     {"selection_3", PlayerSelections[2]},
                     {"selection_4", PlayerSelections[3]},
                     {"selection_5", PlayerSelections[4]},
                     {"time_lock", PlayerTimeLock},
                     {"current_choice", PlayerCurrentChoices}});
}

void SurvivalBlock::Read(const ValueTable& table) {
  // Without an "id" neither part is touched, so a new block keeps both empty.
  if (!table.Has("id")) return;
  SurvivalInformations.emplace().Read(table);
  ReadFields(table, {{"info", PlayerSurvivalInformations}});
}

}  // namespace AshvarKradel::Survival
