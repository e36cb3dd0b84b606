#pragma once
#include <functional>
#include <memory>

#include "networking/gateway/gateway_request.hpp"
#include "networking/operation/operation.hpp"

namespace AshvarKradel::Networking::gateway {
class GatewayRequestManager;
}

namespace AshvarKradel::operation {

using GatewayManager = engine::Ref<Networking::gateway::GatewayRequestManager>;

// Sends the request, then runs what is due when its answer is there.
engine::Routine SendThen(GatewayManager manager,
                         std::shared_ptr<Networking::gateway::GatewayRequestBase> request,
                         std::function<void()> apply);

// One call to the gateway. Features derive theirs: set something working in the constructor, apply the reply
// of a call that succeeded, clear what was set in OnEnd.
//
//   struct CheckCash : WaitableOperation<CashResponseData> {
//     CheckCash(Account* account, GatewayManager manager)
//         : WaitableOperation(manager, std::make_shared<CashRequest>()), _account(account) {}
//     void Apply(CashResponseData& data) override { _account->SetCash(data.Cash); }
//     Ref<Account> _account;
//   };
template <class T, class Result = IOperation>
class WaitableOperation : public Operation<Result> {
 public:
  using Response = Networking::gateway::GatewayResponse<T>;
  WaitableOperation(GatewayManager manager, std::shared_ptr<Networking::gateway::GatewayRequest<T>> request)
      : _gatewayRequestManager(std::move(manager)), _request(std::move(request)) {}

  const Networking::gateway::GatewayRequest<T>& Request() const { return *_request; }
  bool Success() const override { return _request->Response().Success; }

 protected:
  // Both before waiters go on.
  virtual void Apply(T& /*data*/) {}  // after a success
  virtual void OnResponse(const Response& response) {
    if (response.Success) Apply(*response.Data);
  }
  engine::Routine Run() override {
    return SendThen(_gatewayRequestManager, _request, [this] { OnResponse(_request->Response()); });
  }

  GatewayManager _gatewayRequestManager;

 private:
  std::shared_ptr<Networking::gateway::GatewayRequest<T>> _request;
};

// For callers that would rather be called than wait.
template <class T, class Result = IOperation>
class AOperation : public WaitableOperation<T, Result> {
 public:
  using WaitableOperation<T, Result>::WaitableOperation;
  engine::Event<const T&> OnSuccess;
  engine::Event<> OnFail;

 protected:
  void OnDone() override {
    auto& response = this->Request().Response();
    response.Success ? OnSuccess(*response.Data) : OnFail();
  }
};

}  // namespace AshvarKradel::operation
