#pragma once
#include "data/player/progress_data.hpp"

namespace AshvarKradel::Contents {

// The player who is logged in, as the start-up data says.
struct LocalPlayerData : ProgressData {
  int32_t Id = 0;
  std::string Nickname, NicknameTemp;
  std::string Token;
  int32_t SoftCurrency = 0, HardCurrency = 0;
  int32_t DiceSaverModeFinishTime = 0;
  std::string Platform;
  bool SoundMuted = false;
  float SoundEffectsVolume = 0, SoundMusicVolume = 0;  // in percent
  std::optional<std::string> Avatar;                   // a reference, not yet an address
  bool IsAdmin = false;
  int32_t Tutorial = 0;
  std::string MenuInfo;
  std::string ReferalCode, ReferalGodFatherTemp;
  std::vector<std::string> Networks;
  int32_t TrohpyCount = 0, newBoostersCount = 0, newCardsCount = 0;
  std::string AuthenticationToken;
  int32_t WonGamesCount = 0, LostGamesCount = 0, DrawGamesCount = 0;

  void Read(const engine::ValueTable& table);
};

}  // namespace AshvarKradel::Contents
