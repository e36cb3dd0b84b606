#pragma once
#include "networking/http/fields.hpp"

namespace AshvarKradel::Contents {

// A player's level and energy, as several replies tell them.
struct ProgressData {
  int32_t Level = 0, Experience = 0, LevelExperienceStart = 0, LevelExperienceEnd = 0;
  int32_t Energy = 0, EnergyMax = 0;
  int32_t EnergyRegeneration = 0;  // when the current refill began, in Unix seconds

  void Read(const engine::ValueTable& table) {
    ReadFields(table,
               {{"xpInfos",
                 {{"niveau", Level},
                  {"xp", Experience},
                  {"xp_min", LevelExperienceStart},
                  {"xp_max", LevelExperienceEnd}}},
                {"energyInfos", {{"pe", Energy}, {"pe_regen", EnergyRegeneration}, {"pe_max", EnergyMax}}}});
  }
};

}  // namespace AshvarKradel::Contents
