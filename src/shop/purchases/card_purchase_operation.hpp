#pragma once
#include "contracts/shop/services/i_shop_service.hpp"
#include "networking/operation/confirmed_operation.hpp"
#include "shop/holdings.hpp"

namespace AshvarKradel::Shop {

struct CardPurchaseTransaction {
  int32_t CardGroup = 0, Price = 0;
  std::string PurchaseOrigin;
};

struct CardPurchaseResponse : Holdings {
  bool IsSuccess = false;
  int32_t BoughtCardId = 0;

  explicit CardPurchaseResponse(const engine::ValueTable& reply) : Holdings(reply) {
    ReadFields(reply, {{"success", IsSuccess}});
    if (reply.Has("new_card_id")) ReadFields(reply, {{"new_card_id", BoughtCardId}});
  }
};

// The highest level of a card that the player has.
struct CardEvolvePurchaseRequest : Networking::gateway::GatewayRequest<CardPurchaseResponse> {
  explicit CardEvolvePurchaseRequest(const CardPurchaseTransaction& transaction)
      : GatewayRequest("Collection", "buyAllGemmes", {transaction.CardGroup, transaction.PurchaseOrigin}) {}
};

// That of a card that the player hasn't.
struct CardPurchaseRequest : Networking::gateway::GatewayRequest<CardPurchaseResponse> {
  explicit CardPurchaseRequest(const CardPurchaseTransaction& transaction)
      : GatewayRequest("Collection", "buyCard",
                       {transaction.CardGroup, transaction.Price, transaction.PurchaseOrigin}) {}
};

class CardPurchaseOperation
    : public operation::ConfirmedOperation<CardPurchaseResponse, ACardPurchaseOperation> {
 public:
  CardPurchaseOperation(operation::GatewayManager manager, int32_t cardGroup,
                        std::shared_ptr<Networking::gateway::GatewayRequest<CardPurchaseResponse>> request)
      : ConfirmedOperation(std::move(manager), std::move(request)), _cardGroup(cardGroup) {}

 private:
  void Apply(CardPurchaseResponse& data) override {
    data.Apply();
    OnPurchaseSuccess(std::to_string(data.BoughtCardId));
  }
  void OnFailure() override { OnPurchaseFail(std::to_string(_cardGroup)); }

  int32_t _cardGroup;
};

}  // namespace AshvarKradel::Shop
