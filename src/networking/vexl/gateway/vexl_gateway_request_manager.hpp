#pragma once
#include <memory>
#include <optional>
#include <string>

#include "engine/object/component.hpp"
#include "networking/gateway/server_call.hpp"
#include "system/names.hpp"
#include "system/registry/service.hpp"
#include "system/registry/uses.hpp"

namespace VEXL {
struct IRemoteObject;
class WwwGatewayPlugin;
}  // namespace VEXL

namespace AshvarKradel::Networking::gateway {

class VEXLGatewayRequestBase;
struct IReconnectionService;
class Ledger;

struct IVEXLGatewayRequestManager {
  virtual ~IVEXLGatewayRequestManager();
  // Wait for the handle, then read the request's response.
  virtual engine::RoutineHandle Process(std::shared_ptr<VEXLGatewayRequestBase> request) = 0;
  // The same for a call that is repeated.
  virtual engine::Routine ProcessRepeatedly(std::shared_ptr<VEXLGatewayRequestBase> request, Again again) = 0;
  // By this token the server knows the player. It is kept on the device; "-1" before there is one.
  virtual std::string GetDeviceID() const = 0;
  virtual void SetDeviceID(const std::string& token) = 0;
};

// Calls the server's objects, each call with the player's token and the client's version, and tells the
// reconnection service how it ended.
class VEXLGatewayRequestManager : public engine::Component,
                                  public IService,
                                  public IVEXLGatewayRequestManager {
 public:
  static bool USE_PLAYERPREFS;  // false: the token is forgotten at the end, and none is sent before it is set
  VEXLGatewayRequestManager();
  ~VEXLGatewayRequestManager() override;
  engine::RoutineHandle Process(std::shared_ptr<VEXLGatewayRequestBase> request) override;
  engine::Routine ProcessRepeatedly(std::shared_ptr<VEXLGatewayRequestBase> request, Again again) override;
  std::string GetDeviceID() const override;
  void SetDeviceID(const std::string& token) override;

  // For developers: the next start takes the account of the configured test device.
  void RegisterTEST() const;

  void OnInitialize() override;
  void OnStart() override;
  void OnStop() override;

 private:
  void InitGateway(const std::string& host, const std::string& folder, const std::string& file,
                   const std::string& debugAppName);
  engine::Routine Send(std::shared_ptr<VEXLGatewayRequestBase> request);

  Uses<Ledger> _ledger;
  Uses<GameProfileSetup> _gameProfile;
  Uses<IReconnectionService> _reconnectService;
  std::unique_ptr<VEXL::WwwGatewayPlugin> _wwwPlugin;
  engine::Ref<VEXL::IRemoteObject> _www;
  std::optional<std::string> _deviceID;
};

}  // namespace AshvarKradel::Networking::gateway
