#pragma once
#include "networking/operation/waitable_operation.hpp"

namespace AshvarKradel::Player {

class LocalPlayerAccountService;

// A call that changes what the client knows of the player, once it has succeeded.
template <class T, class Result = operation::IOperation>
class AccountOperation : public operation::WaitableOperation<T, Result> {
 public:
  AccountOperation(LocalPlayerAccountService* account, operation::GatewayManager manager,
                   std::shared_ptr<Networking::gateway::GatewayRequest<T>> request,
                   operation::Retry retry = {})
      : operation::WaitableOperation<T, Result>(std::move(manager), std::move(request), retry),
        _account(account) {}

 protected:
  engine::Ref<LocalPlayerAccountService> _account;
};

}  // namespace AshvarKradel::Player
