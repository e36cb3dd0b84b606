/*
 * Registers the component as a service whose profile is the scene's own wrapper if set, else the
 * shared configuration.
 */
#include "system/config/game_profile_setup.hpp"

#include "system/config/config_site.hpp"
#include "system/registry/registry.hpp"

const ConfigSite& GameProfileSetup::Profile() const {
  if (_profileWrapper) return _profileWrapper->Profile;
  return zolvek::kradel::config::CurrentSite();
}

void GameProfileSetup::OnInitialize() {
  zolvek::system::Register<GameProfileSetup>(this);
}
