#include "app/features.hpp"

#include "system/input/back_button_system.hpp"
#include "system/scene/registration.hpp"
#include "system/sounds/sound_player_system.hpp"

void RegisterFeatures() {
  auto& registration = zolvek::system::scene::Registration::Current();
  for (auto* feature : {
           zolvek::system::scene::RegisterLaunch,
           zolvek::system::RegisterBackButton,
           zolvek::system::sounds::RegisterSounds,
       })
    feature(registration);
}
