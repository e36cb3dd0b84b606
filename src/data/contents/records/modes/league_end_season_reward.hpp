#pragma once
#include <memory>

#include "networking/http/fields.hpp"

namespace AshvarKradel::Data {

// What a player gets at the end of a league's season.
struct LeagueEndSeasonRewardData {
  virtual ~LeagueEndSeasonRewardData();
};

struct LeagueEndSeasonRewardHardCurrencyData : LeagueEndSeasonRewardData {
  int32_t Amount = 0;
};
struct LeagueEndSeasonRewardSoftCurrencyData : LeagueEndSeasonRewardData {
  int32_t Amount = 0;
};

struct LeagueEndSeasonRewardBoosterData : LeagueEndSeasonRewardData {
  std::string BoosterType;
  int32_t Gain = 0;
  int32_t PlayerHardCurrencyBalance = 0, PlayerSoftCurrencyBalance = 0;
  int32_t Retry = 0, Status = 0;
};
struct LeagueEndSeasonRewardBoosterSealData : LeagueEndSeasonRewardBoosterData {
  int32_t SealId = 0, CurrentSealFragments = 0, MaxSealFragments = 0;
};
struct LeagueEndSeasonRewardBoosterCardData : LeagueEndSeasonRewardBoosterData {
  int32_t CardId = 0;
  bool Owned = false;
};

// Null for what is no reward that the client knows.
std::shared_ptr<LeagueEndSeasonRewardData> ReadLeagueEndSeasonReward(const engine::Value& reward);

}  // namespace AshvarKradel::Data
