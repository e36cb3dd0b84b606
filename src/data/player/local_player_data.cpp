#include "data/player/local_player_data.hpp"

namespace AshvarKradel::Contents {

void LocalPlayerData::Read(const engine::ValueTable& table) {
  ProgressData::Read(table);
  int32_t effectsVolume = 0, musicVolume = 0;
  ReadFields(table, {{"tutoriel", Tutorial},
                     {"platform", Platform},
                     {"avatar", Avatar},
                     {"nbTrophee", TrohpyCount},
                     {"token", Token},
                     {"volume_fx", effectsVolume},
                     {"volume_music", musicVolume},
                     {"cash", SoftCurrency},
                     {"coins", HardCurrency},
                     {"nbNewBoosters", newBoostersCount},
                     {"code_parrainage", ReferalCode},
                     {"diceSaverModeFinishTime", DiceSaverModeFinishTime},
                     {"id", Id},
                     {"pseudo", Nickname},
                     {"tmpPseudo", NicknameTemp},
                     {"nbNewCards", newCardsCount},
                     {"admin", IsAdmin},
                     {"wonGamesCount", WonGamesCount},
                     {"lostGamesCount", LostGamesCount},
                     {"drawGamesCount", DrawGamesCount},
                     {"sound_mute", SoundMuted},
                     {"tmpparrain", ReferalGodFatherTemp}});
  SoundEffectsVolume = float(effectsVolume);
  SoundMusicVolume = float(musicVolume);
  if (table.Has("network")) {
    table["network"].AsList();  // anything else is no account
    ReadFields(table, {{"network", Networks}});
  }
}

}  // namespace AshvarKradel::Contents
