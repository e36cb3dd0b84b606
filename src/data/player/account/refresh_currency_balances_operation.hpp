#pragma once
#include "data/player/account/account_operation.hpp"
#include "networking/http/fields.hpp"

namespace AshvarKradel::Player {

struct RetrievePlayerCurrencyBalancesResponseData {
  int32_t SoftCurrencyBalance = 0, HardCurrencyBalance = 0;
  explicit RetrievePlayerCurrencyBalancesResponseData(const engine::ValueTable& reply) {
    ReadFields(reply, {{"cash", SoftCurrencyBalance}, {"coins", HardCurrencyBalance}});
  }
};

struct RetrievePlayerCurrencyBalancesRequest
    : Networking::gateway::GatewayRequest<RetrievePlayerCurrencyBalancesResponseData> {
  RetrievePlayerCurrencyBalancesRequest() : GatewayRequest(Question, "Player", "cashCheck") {}
};

struct IRefreshCurrencyBalancesOperation : operation::IOperation {
  int32_t SoftCurrencyBalance = 0, HardCurrencyBalance = 0;
};

class RefreshCurrencyBalancesOperation
    : public AccountOperation<RetrievePlayerCurrencyBalancesResponseData, IRefreshCurrencyBalancesOperation> {
 public:
  RefreshCurrencyBalancesOperation(LocalPlayerAccountService* account, operation::GatewayManager manager,
                                   std::shared_ptr<RetrievePlayerCurrencyBalancesRequest> request);

 private:
  void Apply(RetrievePlayerCurrencyBalancesResponseData& data) override;
};

}  // namespace AshvarKradel::Player
