#pragma once
#include "contracts/modes/survival_informations.hpp"
#include "system/images/url_descriptor_async_sprite.hpp"

namespace AshvarKradel::Survival {

// The booster that so many wins earn.
struct SurvivalReward : SurvivalRewardData {
  image::UrlDescriptorAsyncSprite GetUrlDescriptorAsyncSprite() const {
    return {"boosters", std::to_string(Id)};
  }
};

// The running season.
struct Survival {
  int32_t Id = 0;
  int32_t EndTimeInSeconds = 0;  // Unix seconds
  int32_t NameId = 0;
  std::vector<SurvivalReward> Rewards;
};

// The player's run. Its PlayerLooseCount is ahead of the server's after the player has left a match.
struct SurvivalPlayerProgress : PlayerSurvivalInformations {
  int32_t ServerPlayerLoose = 0;
};

// What a season that has ended owes the player.
struct SeasonRewards {
  int32_t SeasonId = 0, Wins = 0;
  int32_t HardCurrencyCostToGetAllRewards = 0;
  std::vector<SurvivalReward> Rewards;  // all of the season's, earned or not
};

}  // namespace AshvarKradel::Survival
