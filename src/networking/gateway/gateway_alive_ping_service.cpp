#include "networking/gateway/gateway_alive_ping_service.hpp"

#include "networking/auth/i_authentication_service.hpp"
#include "networking/gateway/gateway_request_manager.hpp"
#include "networking/gateway/ping_request.hpp"

namespace AshvarKradel::Social::Friends {

void GatewayAlivePingService::OnInitialize() {
  zolvek::system::Register<GatewayAlivePingService>(this);
}

void GatewayAlivePingService::OnStart() {
  // Nobody is there to be seen then. The next loading of the game's data switches it on again.
  if (auto login = zolvek::system::Find<Networking::Authentication::IAuthenticationService>())
    login->OnDisconnection().Add(this, [this] { SetPolling(false); });
  ApplyPolling();
}

void GatewayAlivePingService::SetPolling(bool polling) {
  _polling = polling;
  ApplyPolling();
}

void GatewayAlivePingService::ApplyPolling() {
  if (!_polling)
    _currentPingRoutine.Stop();
  else if (IsRunning() && !_currentPingRoutine.Running())
    _currentPingRoutine = StartRoutine(Ping());
}

engine::Routine GatewayAlivePingService::Ping() {
  while (_polling) {
    _gatewayRequestManager->Process(std::make_shared<maintenance::PingHttpRequest>());
    co_await engine::Seconds(_pollingRate);
  }
}

}  // namespace AshvarKradel::Social::Friends
