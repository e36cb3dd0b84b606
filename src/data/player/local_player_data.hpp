#pragma once
#include "data/player/account_record.hpp"
#include "data/player/progress_data.hpp"

namespace AshvarKradel::Contents {

// The player who is logged in, as the start-up data says.
struct LocalPlayerData : ProgressData, Player::AccountRecord {
  int32_t SoftCurrency = 0, HardCurrency = 0;
  int32_t DiceSaverModeFinishTime = 0;
  std::optional<std::string> Avatar;  // a reference, not yet an address

  void Read(const engine::ValueTable& table);
};

}  // namespace AshvarKradel::Contents
