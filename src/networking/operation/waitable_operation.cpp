#include "networking/operation/waitable_operation.hpp"

#include "networking/gateway/gateway_request_manager.hpp"

namespace AshvarKradel::operation {

engine::Routine SendThen(GatewayManager manager,
                         std::shared_ptr<Networking::gateway::GatewayRequestBase> request,
                         std::function<void()> apply) {
  engine::RoutineHandle sent = manager->Process(std::move(request));
  co_await sent;
  apply();
}

}  // namespace AshvarKradel::operation
