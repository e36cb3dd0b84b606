#include "system/sounds/click.hpp"

#include "system/registry/registry.hpp"
#include "system/sounds/sound_player_system.hpp"

namespace zolvek::system::sounds {

void PlayClick() {
  if (auto player = Get<SoundPlayerSystem>()) player->PlaySound(SoundsType::CLICK_ON_GREEN_BUTTON_MUSIC);
}

}  // namespace zolvek::system::sounds
