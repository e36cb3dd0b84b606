/*
 * Fills the tutorial record from its table; the completed lists pass through vectors into sets,
 * which drops duplicates.
 */
#include "data/contents/records/tutorial_data.hpp"

namespace AshvarKradel::Contents {

void TutorialData::Read(const engine::ValueTable& table) {
  std::vector<int32_t> completed, maxCompleted;
  ReadFields(table, {{"objectives", Objectives},
                     {"current_progress", CurrentPlayerProgress},
                     {"completed", completed},
                     {"completed_max", maxCompleted}});
  // An objective's own table is read for slug and target only, so its id has to come from the
  // map's key.
  for (auto& [id, objective] : Objectives) objective.Id = id;
  Completed = {completed.begin(), completed.end()};
  MaxCompleted = {maxCompleted.begin(), maxCompleted.end()};
}

}  // namespace AshvarKradel::Contents
