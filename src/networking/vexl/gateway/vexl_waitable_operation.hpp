#pragma once
#include <functional>

#include "networking/operation/operation.hpp"
#include "networking/vexl/gateway/vexl_gateway_request.hpp"
#include "networking/vexl/gateway/vexl_gateway_request_manager.hpp"

namespace AshvarKradel::operation {

using VEXLGatewayManager = engine::Ref<Networking::gateway::IVEXLGatewayRequestManager>;

// Sends the request until it succeeds, at once again after a failure, and tells how each send ended.
engine::Routine SendRepeatedly(VEXLGatewayManager manager,
                               std::shared_ptr<Networking::gateway::VEXLGatewayRequestBase> request,
                               int mostSends, std::function<void(bool succeeded)> afterEach);

// One call of the server's objects.
template <class T, class Result = IOperation>
class VEXLWaitableOperation : public Operation<Result> {
 public:
  using SharedRequest = std::shared_ptr<Networking::gateway::VEXLGatewayRequest<T>>;
  VEXLWaitableOperation(VEXLGatewayManager manager, SharedRequest request)
      : _gatewayRequestManager(std::move(manager)), _request(std::move(request)) {}

  const Networking::gateway::VEXLGatewayRequest<T>& Request() const { return *_request; }
  bool Success() const override { return _request->Response().Success; }

 protected:
  using Response = Networking::gateway::VEXLGatewayResponse<T>;
  virtual void OnResponse(const Response& /*response*/) {}  // before waiters go on
  engine::Routine Run() override {
    return SendRepeatedly(_gatewayRequestManager, _request, 1,
                          [this](bool) { OnResponse(_request->Response()); });
  }

  VEXLGatewayManager _gatewayRequestManager;
  SharedRequest _request;
};

// The same call up to six times.
template <class T, class Result = IOperation>
class RetryableVEXLWaitableOperation : public VEXLWaitableOperation<T, Result> {
 public:
  static constexpr int MAX_RETRIES_COUNT = 5;
  using VEXLWaitableOperation<T, Result>::VEXLWaitableOperation;

 protected:
  virtual void OnRequestSucceed() = 0;
  virtual void OnRequestFailed() = 0;    // after each send that failed
  virtual void OnOperationFailed() = 0;  // after the last one, once the operation is done
  engine::Routine Run() override {
    return SendRepeatedly(this->_gatewayRequestManager, this->_request, MAX_RETRIES_COUNT + 1,
                          [this](bool succeeded) { succeeded ? OnRequestSucceed() : OnRequestFailed(); });
  }
  void OnDone() override {
    if (!this->_request->Response().Success) OnOperationFailed();
  }
};

}  // namespace AshvarKradel::operation
