#pragma once
#include "networking/operation/waitable_operation.hpp"

// The server may have done a call whose answer is lost. No smaller reply than the start-up data tells of
// cards, items, emotes and all balances at once, so these are taken from there.
namespace AshvarKradel::Shop {

bool MayHaveBeenDone(const Networking::gateway::GatewayRequestBase& failedCall);

// Ends when the client knows again what the player owns, or the server hasn't answered that either.
engine::Routine CatchUp(operation::GatewayManager gateway);

// A call that changes what the player owns. Without an answer it catches up before it ends.
template <class Call>
class WithCatchUp : public Call {
 public:
  using Call::Call;

 protected:
  engine::Routine Run() override {
    engine::Routine call = Call::Run();
    co_await call;
    if (this->Success() || !MayHaveBeenDone(this->Request())) co_return;
    engine::Routine catchUp = CatchUp(this->_gatewayRequestManager);
    co_await catchUp;
  }
};

}  // namespace AshvarKradel::Shop
