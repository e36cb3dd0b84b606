#include "networking/vexl/gateway/vexl_waitable_operation.hpp"

namespace AshvarKradel::operation {

engine::Routine SendRepeatedly(VEXLGatewayManager manager,
                               std::shared_ptr<Networking::gateway::VEXLGatewayRequestBase> request,
                               int mostSends, std::function<void(bool succeeded)> afterEach) {
  auto again = [=](int sends) -> std::optional<double> {
    afterEach(request->HasSucceeded());
    if (request->HasSucceeded() || sends == mostSends) return {};
    return 0;
  };
  engine::Routine call = manager->ProcessRepeatedly(request, again);
  co_await call;
}

}  // namespace AshvarKradel::operation
