#pragma once
#include <string>

#include "engine/base/value.hpp"
#include "engine/names.hpp"
#include "engine/object/object.hpp"
#include "engine/routine/event.hpp"
#include "networking/vexl/managers/i_vexl_plugin.hpp"

namespace VEXL {

struct IDescribed;

// Whom a remote call speaks to: a class of the server by name, or an object here, for its class of that name.
struct RemoteTarget {
  RemoteTarget(std::string name);
  RemoteTarget(const char* name);
  RemoteTarget(IDescribed* object);
  std::string name;
  engine::Ref<IDescribed> object;
};

// Receives the reply's value, or a text that says what went wrong.
using RemoteCallback = engine::Callback<const engine::Value&>;

// A way to the server's objects.
struct IRemoteObject {
  virtual ~IRemoteObject();
  virtual std::string Host() const = 0;
  virtual void SetHost(const std::string& host) = 0;
  virtual std::string File() const = 0;
  virtual void SetFile(const std::string& file) = 0;
  virtual void Call(RemoteTarget target, const std::string& method, const engine::Value& parameter,
                    RemoteCallback callBack) = 0;
  // For what must not be done twice: a slow answer is waited for, and the call not sent again.
  virtual void CallOnce(RemoteTarget target, const std::string& method, const engine::Value& parameter,
                        RemoteCallback callBack) = 0;
  virtual void Call(RemoteTarget target, const std::string& method, RemoteCallback callBack,
                    const engine::ValueList& parameters) = 0;
};

// A plug-in of the type "UGateway": brings a transport and the key under which it is found.
struct IGatewayPlugin : IVexlPlugin {
  virtual std::string Key() const = 0;
  virtual IRemoteObject* Gateway() = 0;
  virtual engine::SceneObject* GatewayObject() = 0;
};

}  // namespace VEXL
