#include "system/sounds/play.hpp"

#include "system/registry/registry.hpp"
#include "system/sounds/sound_player_system.hpp"

namespace zolvek::system::sounds {

void Play(SoundsType sound) {
  if (auto player = Find<SoundPlayerSystem>()) player->PlaySound(sound);
}

}  // namespace zolvek::system::sounds
