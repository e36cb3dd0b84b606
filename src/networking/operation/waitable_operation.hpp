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

// How often a call that fails is made.
struct Retry {
  int tries = 1;     // in all
  double pause = 0;  // real seconds between two of them
};

// The same, once a reply is good or the tries are used up.
engine::Routine SendUntilGood(GatewayManager manager,
                              std::shared_ptr<Networking::gateway::GatewayRequestBase> request, Retry retry,
                              std::function<bool()> isGood, std::function<void()> onRetry,
                              std::function<void()> apply);

// One call to the gateway. Features derive theirs: set something working in the constructor, apply the reply
// of a call that succeeded, clear what was set in OnEnd.
//
//   struct CheckCash : WaitableOperation<CashResponseData> {
//     CheckCash(Account* account, GatewayManager manager)
//         : WaitableOperation(manager, std::make_shared<CashRequest>(), {.tries = 5, .pause = 1.3}),
//           _account(account) {}
//     void Apply(CashResponseData& data) override { _account->SetCash(data.Cash); }
//     Ref<Account> _account;
//   };
template <class T, class Result = IOperation>
class WaitableOperation : public Operation<Result> {
 public:
  using Response = Networking::gateway::GatewayResponse<T>;
  WaitableOperation(GatewayManager manager, std::shared_ptr<Networking::gateway::GatewayRequest<T>> request,
                    Retry retry = {})
      : _gatewayRequestManager(std::move(manager)), _request(std::move(request)), _retry(retry) {}

  const Networking::gateway::GatewayRequest<T>& Request() const { return *_request; }
  bool Success() const override { return IsGood(_request->Response()); }

 protected:
  virtual bool IsGood(const Response& response) const { return response.Success; }  // then it has its Data
  virtual void OnRetry() {}  // a try has failed, and another one will follow
  // These once, for the last try, before waiters go on.
  virtual void Apply(T& /*data*/) {}
  virtual void OnFailure() {}
  virtual void OnResponse(const Response& response) {
    if (IsGood(response))
      Apply(*response.Data);
    else
      OnFailure();
  }

  engine::Routine Run() override {
    return SendUntilGood(
        _gatewayRequestManager, _request, _retry, [this] { return IsGood(_request->Response()); },
        [this] { OnRetry(); }, [this] { OnResponse(_request->Response()); });
  }

  GatewayManager _gatewayRequestManager;

 private:
  std::shared_ptr<Networking::gateway::GatewayRequest<T>> _request;
  Retry _retry;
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
    if (this->IsGood(response))
      OnSuccess(*response.Data);
    else
      OnFail();
  }
};

}  // namespace AshvarKradel::operation
