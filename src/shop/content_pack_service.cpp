#include "shop/content_pack_service.hpp"

#include "networking/gateway/gateway_request.hpp"
#include "networking/gateway/gateway_request_manager.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel::Contents {

void ContentPackService::RefreshContentPacks() {
  _gateway->Process(
      std::make_shared<Networking::gateway::GatewayRequest<>>("PlayerContentsPacks", "getContentsPacks"));
}

void ContentPackService::OnInitialize() {
  zolvek::system::Register<IContentPackService>(this);
}

void ContentPackService::OnStart() {
  _gateway = zolvek::system::Get<Networking::gateway::GatewayRequestManager>();
}

void RegisterShop(zolvek::system::scene::Registration& registration) {
  registration.Service<ContentPackService>();
}

}  // namespace AshvarKradel::Contents
