#pragma once
#include <map>
#include <string>
#include <vector>

#include "contracts/modes/survival_informations.hpp"

namespace AshvarKradel::Game {

// What the gateway tells after a match: new trophies, and how survival stands.
struct GetEndGameResultResponseData : Survival::SurvivalBlock {
  GetEndGameResultResponseData() = default;
  explicit GetEndGameResultResponseData(const engine::ValueTable& table);

  std::map<int32_t, std::vector<std::string>> CardsTrophies;  // by the card
};

}  // namespace AshvarKradel::Game
