#include "data/cards/nemesis_card_operation.hpp"

namespace AshvarKradel::Contents {

NemesisCardOperation::NemesisCardOperation(const std::string& playerId, const std::string& cardId,
                                           operation::GatewayManager gatewayRequestManager)
    : AOperation(std::move(gatewayRequestManager), std::make_shared<NemesisCardRequest>(playerId, cardId)),
      _cardId(cardId) {}

NemesisCardOperation::~NemesisCardOperation() = default;

void NemesisCardOperation::OnResponse(const Response& response) {
  if (response.Data) response.Data->CardWhoHasNemesis = _cardId;
}

}  // namespace AshvarKradel::Contents
