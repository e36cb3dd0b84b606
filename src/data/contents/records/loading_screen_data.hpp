#pragma once
#include "networking/http/fields.hpp"

namespace AshvarKradel::Contents {

// A picture for the time in which a match loads, as the start-up data describes it.
struct LoadingScreenData {
  std::string ImageUrl;  // the file's name
  int32_t Position = 0;
  std::string CheckOperator;  // ">=", "<=" or "==" sets a condition on the player's league
  int32_t LeagueToCheckAgainst = 0;
  int32_t Version = 0;

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"url", ImageUrl},
                       {"league_operator", CheckOperator},
                       {"league_target", LeagueToCheckAgainst},
                       {"version", Version},
                       {"order_position", Position}});
  }
  std::string ToString() const;
};

}  // namespace AshvarKradel::Contents
