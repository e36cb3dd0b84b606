#pragma once
#include "engine/object/asset.hpp"
#include "networking/vexl/gateway/gateway.hpp"

namespace VEXL {

// There is one of each manager, for the whole run.
template <class T>
class Manager : public engine::Asset {
 public:
  static T& Instance() { return engine::AssetLibrary::Current().Shared<T>(); }
  static T& GetInstance() { return Instance(); }
};

// A manager stays with the transport of its first call.
class KeptSender {
 public:
  IRemoteObject& Of(GatewayType type) {
    if (!_sender) _sender = &Gateway::GetSender(type);
    return *_sender;
  }

 private:
  engine::Ref<IRemoteObject> _sender;
};

}  // namespace VEXL
