#pragma once
#include "engine/object/component.hpp"
#include "system/registry/service.hpp"

struct ConfigSite;

namespace zolvek::kradel::config {
class ConfigSiteWrapper;
}

// Gives the site configuration to everybody else.
class GameProfileSetup : public engine::Component, public AshvarKradel::IService {
 public:
  // ---- set by the scene; without one, the application's shared configuration is used
  engine::Ref<zolvek::kradel::config::ConfigSiteWrapper> _profileWrapper;

  const ConfigSite& Profile() const;

  void OnInitialize() override;
};
