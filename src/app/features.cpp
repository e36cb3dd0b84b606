#include "app/features.hpp"

#include "system/input/back_button_system.hpp"
#include "system/scene/registration.hpp"

void RegisterFeatures() {
  auto& registration = zolvek::system::scene::Registration::Current();
  for (auto* feature : {
           zolvek::system::scene::RegisterLaunch,
           zolvek::system::RegisterBackButton,
       })
    feature(registration);
}
