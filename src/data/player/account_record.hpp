#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace AshvarKradel::Player {

// What the start-up data say of the player who is logged in, and the client keeps as it is. It is taken over
// and dropped as a whole, so nothing of one player reaches the next.
struct AccountRecord {
  int32_t Id = 0;
  std::string Nickname, NicknameTemp;
  std::string Token;
  std::string Platform;
  bool SoundMuted = false;
  float SoundEffectsVolume = 60, SoundMusicVolume = 50;  // in percent
  bool IsAdmin = false;
  int32_t Tutorial = 0;
  std::string MenuInfo;
  std::string ReferalCode, ReferalGodFatherTemp;
  std::vector<std::string> Networks;
  int32_t TrohpyCount = 0, newBoostersCount = 0, newCardsCount = 0;
  std::string AuthenticationToken;
  int32_t WonGamesCount = 0, LostGamesCount = 0, DrawGamesCount = 0;
};

}  // namespace AshvarKradel::Player
