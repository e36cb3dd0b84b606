#pragma once
#include <array>

#include "data/contents/records/modes/survival_reward_data.hpp"

namespace AshvarKradel::Survival {

using Data::SurvivalRewardData;

// A season, as servers send it.
struct SurvivalInformations {
  int32_t SurvivalId = 0;
  int32_t EndTimeInSeconds = 0;  // Unix seconds
  int32_t NameId = 0;
  std::vector<SurvivalRewardData> Rewards;

  void Read(const engine::ValueTable& table);
};

// The player's run in it.
struct PlayerSurvivalInformations {
  int32_t SurvivalId = 0, PlayerId = 0, PlayerElo = 0;
  std::array<int32_t, 5> PlayerSelections{};  // cards of the catalogue; 0 or less is an empty slot
  int32_t PlayerTimeLock = 0;                 // its end in Unix seconds; 0 or less: not locked
  int32_t PlayerWinCount = 0, PlayerLooseCount = 0;
  bool HasViewedReward = false;
  std::string PlayerCurrentChoices;

  void Read(const engine::ValueTable& table);
};

// Both together: the whole reply of a survival call, and "infoSurvival" in the reply to the end of a match.
struct SurvivalBlock {
  std::optional<::AshvarKradel::Survival::SurvivalInformations> SurvivalInformations;  // none without an "id"
  std::optional<::AshvarKradel::Survival::PlayerSurvivalInformations> PlayerSurvivalInformations;

  void Read(const engine::ValueTable& table);
};

}  // namespace AshvarKradel::Survival
