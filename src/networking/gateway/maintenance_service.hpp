#pragma once
#include <memory>
#include <string>

#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"
#include "networking/gateway/gateway_request.hpp"
#include "system/registry/service.hpp"
#include "system/registry/uses.hpp"

namespace AshvarKradel::Networking::gateway {
class GatewayRequestManager;
}

namespace AshvarKradel::maintenance {

struct CheckMaintenanceResponseData {
  explicit CheckMaintenanceResponseData(const engine::ValueTable& reply);
  bool IsInMaintenance;
  std::string MaintenanceType;
};

struct CheckMaintenanceRequest : Networking::gateway::GatewayRequest<CheckMaintenanceResponseData> {
  CheckMaintenanceRequest() : GatewayRequest(Unrelated, "Game", "checkMaintenance") {}
};

// A maintenance that the servers have announced. Times are in Unix seconds.
struct Maintenance {
  explicit Maintenance(const engine::ValueTable& announcement);
  std::string MaintenanceType;
  int64_t BeginTime, EndTime;
  bool Active;
  int64_t RemainingTime() const;  // 0 when its end is past
};
using IMaintenance = const Maintenance;

struct IMaintenanceService {
  virtual ~IMaintenanceService() = default;
  virtual IMaintenance* CurrentMaintenance() const = 0;  // null when none is announced
  virtual engine::Event<IMaintenance&>& OnServerMaintenance() = 0;
  virtual engine::Event<IMaintenance&>& OnServerMaintenanceFinished() = 0;
};

// The servers mark an announced maintenance in every reply; the first reply without the mark ends it.
class MaintenanceService : public engine::Component, public IService, public IMaintenanceService {
 public:
  void OnInitialize() override;
  void OnStart() override;

  IMaintenance* CurrentMaintenance() const override { return _maintenance.get(); }
  engine::Event<IMaintenance&>& OnServerMaintenance() override { return _onServerMaintenance; }
  engine::Event<IMaintenance&>& OnServerMaintenanceFinished() override {
    return _onServerMaintenanceFinished;
  }

 private:
  void OnResponseReceived(Networking::gateway::GatewayRequestBase& request,
                          const Networking::gateway::GatewayResponseBase& response);
  void Begin(const engine::ValueTable& announcement);
  engine::Routine Poll();

  Uses<Networking::gateway::GatewayRequestManager> _gatewayRequestManager;
  std::shared_ptr<Maintenance> _maintenance;
  engine::RoutineHandle _polling;
  engine::Event<IMaintenance&> _onServerMaintenance, _onServerMaintenanceFinished;
};

}  // namespace AshvarKradel::maintenance
