#include "server/modes/modes.hpp"

namespace server {

void AddModes(Features& features) {
  for (auto* add :
       {AddPeriods, AddLeagues, AddLeagueMoves, AddSurvival, AddHistory, AddDailyGift, AddModesPictures})
    add(features);
}

}  // namespace server
