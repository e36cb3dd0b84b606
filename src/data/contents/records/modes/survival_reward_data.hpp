#pragma once
#include "networking/http/fields.hpp"

namespace AshvarKradel::Data {

// One step on the way through a survival season.
struct SurvivalRewardData {
  int32_t RequiredWins = 0;
  std::string Type;
  int32_t Id = 0;  // of a booster

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"win", RequiredWins}, {"type", Type}, {"id", Id}});
  }
};

}  // namespace AshvarKradel::Data
