#include "data/contents/records/loading_screen_data.hpp"

namespace AshvarKradel::Contents {

std::string LoadingScreenData::ToString() const {
  return "URL : " + ImageUrl + "\n position : " + std::to_string(Position) + "\n league : " + CheckOperator +
         std::to_string(LeagueToCheckAgainst) + "\n Version " + std::to_string(Version);
}

}  // namespace AshvarKradel::Contents
