#pragma once
#include "contracts/shop/services/i_shop_service.hpp"
#include "data/player/account/energy_operations.hpp"
#include "shop/holdings.hpp"

// Purchases that are paid in hard currency and made once: a failure is for the caller to tell.
namespace AshvarKradel::Shop {

// ---- soft currency

struct BuySoftCurrencyResponse : Balances {
  explicit BuySoftCurrencyResponse(const engine::ValueTable& reply) { Read(reply); }
};

struct BuySoftCurrencyRequest : Networking::gateway::GatewayRequest<BuySoftCurrencyResponse> {
  explicit BuySoftCurrencyRequest(int32_t tier) : GatewayRequest("Player", "buyCash", {tier}) {}
};

struct BuySoftCurrencyOperation
    : operation::WaitableOperation<BuySoftCurrencyResponse, IBuySoftCurrencyOperation> {
  BuySoftCurrencyOperation(operation::GatewayManager manager, int32_t tier)
      : WaitableOperation(std::move(manager), std::make_shared<BuySoftCurrencyRequest>(tier)) {}
  void Apply(BuySoftCurrencyResponse& data) override;
};

// ---- fragments of a seal

struct BuySealFragmentsResponseData : Balances {
  explicit BuySealFragmentsResponseData(const engine::ValueTable& reply) {
    if (reply["monnaies"].IsTable()) Read(reply["monnaies"].AsTable());
  }
};

struct BuySealFragmentsRequest : Networking::gateway::GatewayRequest<BuySealFragmentsResponseData> {
  BuySealFragmentsRequest(int32_t tier, int32_t sealId)
      : GatewayRequest("Player", "buyFragments", {tier, sealId}) {}
};

struct BuySealFragmentsOperation : operation::WaitableOperation<BuySealFragmentsResponseData> {
  BuySealFragmentsOperation(operation::GatewayManager manager, int32_t sealId, int32_t tier)
      : WaitableOperation(std::move(manager), std::make_shared<BuySealFragmentsRequest>(tier, sealId)) {}
  void Apply(BuySealFragmentsResponseData& data) override;
};

// ---- keys

struct BuyEnergyOperation : operation::WaitableOperation<Player::BuyEnergyResponseData, IBuyEnergyOperation> {
  explicit BuyEnergyOperation(operation::GatewayManager manager)
      : WaitableOperation(std::move(manager), std::make_shared<Player::BuyEnergyRequest>()) {}
  void Apply(Player::BuyEnergyResponseData& data) override;
};

// ---- the booster of the day

struct BuyDailyBoosterResponseData {
  std::optional<IBuyDailyBoosterOperation::IDailyBooster> CurrentBooster;
  explicit BuyDailyBoosterResponseData(const engine::ValueTable& reply);
};

struct BuyDailyBoosterRequest : Networking::gateway::GatewayRequest<BuyDailyBoosterResponseData> {
  BuyDailyBoosterRequest() : GatewayRequest("BoutiqueGateway", "buyDailyBoosterWithCurrency") {}
};

struct BuyDailyBoosterOperation
    : operation::WaitableOperation<BuyDailyBoosterResponseData, IBuyDailyBoosterOperation> {
  explicit BuyDailyBoosterOperation(operation::GatewayManager manager)
      : WaitableOperation(std::move(manager), std::make_shared<BuyDailyBoosterRequest>()) {}
  void Apply(BuyDailyBoosterResponseData& data) override;
};

}  // namespace AshvarKradel::Shop
