#pragma once
#include "engine/object/component.hpp"
#include "system/registry/service.hpp"

namespace zolvek::system::scene {
class Registration;
}
namespace AshvarKradel::Networking::gateway {
class GatewayRequestManager;
}

namespace AshvarKradel::Contents {

// Rewards that the server holds for the player.
struct IContentPackService {
  virtual ~IContentPackService() = default;
  virtual void RefreshContentPacks() = 0;
};

class ContentPackService : public engine::Component, public IService, public IContentPackService {
 public:
  void RefreshContentPacks() override;

  void OnInitialize() override;
  void OnStart() override;
  void OnStop() override {}

 private:
  engine::Ref<Networking::gateway::GatewayRequestManager> _gateway;
};

void RegisterShop(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel::Contents
