/*
 * Fills one league's record from its table.
 */
#include "data/contents/records/modes/league_data.hpp"

namespace AshvarKradel::Contents {

void LeagueData::Read(const engine::ValueTable& table) {
  ReadFields(table, {{"id", Id},
                     {"version", Version},
                     {"pro", Pro},
                     {"id_nom", NameId},
                     {"elo_in", EloRequired},
                     {"cartes", Cards}});
  // The optional needs an object before its fields can be read; when the value is none, Reward is
  // left as it was.
  if (!table["reward"].IsNone()) ReadFields(table, {{"reward", Reward.emplace()}});
}

}  // namespace AshvarKradel::Contents
