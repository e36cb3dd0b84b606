#include "networking/register_networking.hpp"

#include "networking/auth/authentication_service.hpp"
#include "networking/gateway/gateway_alive_ping_service.hpp"
#include "networking/gateway/gateway_request_manager.hpp"
#include "networking/gateway/ledger.hpp"
#include "networking/gateway/maintenance_service.hpp"
#include "networking/gateway/reconnection_service.hpp"
#include "networking/realtime/sfs2x_service.hpp"
#include "networking/realtime/smartfox_service.hpp"
#include "networking/vexl/gateway/vexl_gateway_request_manager.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel::Networking {

void RegisterNetworking(zolvek::system::scene::Registration& registration) {
  using gateway::ReconnectionService;
  registration.Service<GameProfileSetup>();
  registration.Service<gateway::Ledger>();
  registration.Service<gateway::GatewayRequestManager>();
  registration.Service<gateway::VEXLGatewayRequestManager>();
  registration.Service<ReconnectionService>([](ReconnectionService& service) {
    service._connectionProblemContext = &zolvek::system::scene::ConnectionProblemContext();
  });
  registration.Service<Authentication::AuthenticationService>();
  registration.Service<maintenance::MaintenanceService>();
  registration.Service<Social::Friends::GatewayAlivePingService>();
  registration.Service<Smartfox::SmartfoxService>();
  registration.Service<sfs2x::Sfs2XService>();
}

}  // namespace AshvarKradel::Networking
