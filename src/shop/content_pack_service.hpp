#pragma once
#include "contracts/shop/i_content_pack_service.hpp"
#include "engine/object/component.hpp"
#include "system/registry/service.hpp"

namespace zolvek::system::scene {
class Registration;
}
namespace AshvarKradel::Networking::gateway {
class GatewayRequestManager;
}

namespace AshvarKradel::Contents {

class ContentPackService : public engine::Component, public IService, public IContentPackService {
 public:
  const std::vector<std::shared_ptr<PlayerBooster>>& PacksAsBoosters() const override { return _boosters; }
  void RefreshContentPacks() override;

  void OnInitialize() override;
  void OnStart() override;
  void OnStop() override {}

 private:
  engine::Ref<Networking::gateway::GatewayRequestManager> _gateway;
  std::vector<std::shared_ptr<PlayerBooster>> _boosters;
};

void RegisterShop(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel::Contents
