#pragma once
#include "networking/operation/waitable_operation.hpp"

namespace AshvarKradel::operation {

// A call that has gone well only when its record says so too, in IsSuccess.
template <class T, class Result = IOperation>
class ConfirmedOperation : public WaitableOperation<T, Result> {
 public:
  using WaitableOperation<T, Result>::WaitableOperation;

 protected:
  bool IsGood(const Networking::gateway::GatewayResponse<T>& response) const override {
    return response.Success && response.Data->IsSuccess;
  }
};

}  // namespace AshvarKradel::operation
