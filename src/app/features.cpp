#include "app/features.hpp"

#include "system/scene/registration.hpp"

void RegisterFeatures() {
  auto& registration = zolvek::system::scene::Registration::Current();
  for (auto* feature : {
           zolvek::system::scene::RegisterLaunch,
       })
    feature(registration);
}
