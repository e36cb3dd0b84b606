#pragma once
#include "contracts/shop/player_booster.hpp"

namespace AshvarKradel::Player {
struct ICurrenciesAccount;
}

namespace AshvarKradel::Contents {

struct OpenBoosterResultData;

// Turns what the server says of an opening into the rewards to show. An error, and several results of which
// none gives a reward, get the player's balances; without a player they keep their own.
struct OpenBoosterResultDataParser {
  static std::shared_ptr<PlayerBooster> ParsePlayerBooster(const OpenBoosterResultData& result,
                                                           const Player::ICurrenciesAccount& localPlayer);
  static std::shared_ptr<PlayerBoosterReward> ParseReward(const OpenBoosterResultData* result,
                                                          const Player::ICurrenciesAccount* localPlayer);
};

}  // namespace AshvarKradel::Contents
