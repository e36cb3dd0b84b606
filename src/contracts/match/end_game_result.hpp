#pragma once
#include <string>
#include <vector>

#include "contracts/modes/survival_informations.hpp"
#include "engine/base/ordered_map.hpp"

namespace AshvarKradel::Game {

// What the gateway tells after a match: new trophies, and how survival stands.
struct GetEndGameResultResponseData : Survival::SurvivalBlock {
  GetEndGameResultResponseData() = default;
  explicit GetEndGameResultResponseData(const engine::ValueTable& table);

  engine::OrderedMap<int32_t, std::vector<std::string>> CardsTrophies;  // by the card
};

}  // namespace AshvarKradel::Game
