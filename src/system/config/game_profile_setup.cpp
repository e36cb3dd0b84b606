#include "system/config/game_profile_setup.hpp"

#include "system/config/config_site.hpp"
#include "system/registry/registry.hpp"

using zolvek::kradel::config::ConfigSiteWrapper;

const ConfigSite& GameProfileSetup::Profile() const {
  if (_profileWrapper) return _profileWrapper->Profile;
  return engine::AssetLibrary::Current().Shared<ConfigSiteWrapper>().Profile;
}

void GameProfileSetup::OnInitialize() {
  zolvek::system::Register<GameProfileSetup>(this);
}
