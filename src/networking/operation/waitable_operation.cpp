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

engine::Routine SendUntilGood(GatewayManager manager,
                              std::shared_ptr<Networking::gateway::GatewayRequestBase> request, Retry retry,
                              std::function<bool()> isGood, std::function<void()> onRetry,
                              std::function<void()> apply) {
  for (int tries = 1;; ++tries) {
    engine::RoutineHandle sent = manager->Process(request);
    co_await sent;
    if (isGood() || tries >= retry.tries) break;
    onRetry();
    if (retry.pause > 0) co_await engine::RealSeconds(retry.pause);
    request->ForgetResponse();
  }
  apply();
}

}  // namespace AshvarKradel::operation
