#pragma once
#include "contracts/shop/services/i_shop_service.hpp"
#include "networking/operation/waitable_operation.hpp"
#include "shop/boosters/booster_requests.hpp"

namespace AshvarKradel::Shop {

// Buys a booster and opens it. The call is repeated until it brings an opening: the server tells a repeat
// from a new purchase.
class ObtainBoosterOperation
    : public operation::WaitableOperation<ObtainBoosterResponseData, IObtainBoosterOperation> {
 public:
  ObtainBoosterOperation(operation::GatewayManager manager, int32_t boosterId);

 private:
  engine::Routine Run() override;
  bool IsGood(const Response& response) const override;
  void Apply(ObtainBoosterResponseData& data) override;
  void OnDone() override;
};

}  // namespace AshvarKradel::Shop
