#include "networking/vexl/gateway/vexl_waitable_operation.hpp"

namespace AshvarKradel::operation {

engine::Routine SendRepeatedly(VEXLGatewayManager manager,
                               std::shared_ptr<Networking::gateway::VEXLGatewayRequestBase> request,
                               int mostSends, std::function<void(bool succeeded)> afterEach) {
  bool succeeded = false;
  for (int sends = 0; sends < mostSends && !succeeded; ++sends) {
    engine::RoutineHandle sent = manager->Process(request);
    co_await sent;
    succeeded = request->LastResponse() && request->LastResponse()->Success;
    afterEach(succeeded);
  }
}

}  // namespace AshvarKradel::operation
