#pragma once
#include "engine/object/component.hpp"
#include "system/registry/service.hpp"
#include "system/registry/uses.hpp"

namespace AshvarKradel::Networking::gateway {
class GatewayRequestManager;
}

namespace AshvarKradel::Social::Friends {

// Pings the server at a fixed rate while it is switched on, so that others see the player as connected.
class GatewayAlivePingService : public engine::Component, public IService {
 public:
  int _pollingRate = 20;  // seconds

  bool Polling() const { return _polling; }
  void SetPolling(bool polling);
  int PollingRate() const { return _pollingRate; }
  void SetPollingRate(int seconds) { _pollingRate = seconds; }

  void OnInitialize() override;
  void OnStart() override;

 private:
  void ApplyPolling();
  engine::Routine Ping();

  Uses<Networking::gateway::GatewayRequestManager> _gatewayRequestManager;
  bool _polling = false;
  engine::RoutineHandle _currentPingRoutine;
};

}  // namespace AshvarKradel::Social::Friends
