/*
 * Sends gateway requests as routines, once or repeatedly, and calls apply a single time when the
 * sending is over.
 */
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
  // With 5 tries and a pause of 1.3, a bad reply at tries 4 calls onRetry and gives 1.3. At tries
  // 5 it gives nothing, and onRetry isn't called.
  auto again = [=](int tries) -> std::optional<double> {
    if (isGood() || tries >= retry.tries) return {};
    onRetry();
    return retry.pause;
  };
  engine::Routine call = manager->ProcessRepeatedly(std::move(request), again);
  co_await call;
  // Reached after a good reply and after the last bad one alike, so apply has to tell them apart.
  apply();
}

}  // namespace AshvarKradel::operation
