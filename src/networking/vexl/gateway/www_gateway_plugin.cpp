#include "networking/vexl/gateway/www_gateway_plugin.hpp"

#include "engine/object/scene.hpp"
#include "networking/vexl/gateway/www_object.hpp"

namespace VEXL {

engine::SceneObject* WwwGatewayPlugin::GatewayObject() {
  if (!_gatewayObject) {
    _gatewayObject = engine::NewSceneObject("WwwGateway");
    _gatewayObject->Add<WwwObject>();
  }
  return _gatewayObject.get();
}

IRemoteObject* WwwGatewayPlugin::Gateway() {
  return GatewayObject()->Get<WwwObject>();
}

}  // namespace VEXL
