#pragma once
#include "networking/http/http_response_data.hpp"
#include "networking/operation/waitable_operation.hpp"

namespace AshvarKradel::Contents {

// The cards that beat a card most often.
struct NemesisCardResponse : Networking::Http::HttpResponseDataBase {
  bool IsSuccess;
  std::string CardWhoHasNemesis;  // the card that was asked about
  std::vector<int32_t> IdNemesisCards;

  explicit NemesisCardResponse(const engine::ValueTable& reply)
      : IsSuccess(ReadBool(reply["success"])),
        IdNemesisCards(IsSuccess ? ReadIntArray(reply["ids_max_loose"]) : std::vector<int32_t>()) {}
};

struct NemesisCardRequest : Networking::gateway::GatewayRequest<NemesisCardResponse> {
  NemesisCardRequest(const std::string& playerId, const std::string& cardId)
      : GatewayRequest(Unrelated, "Collection", "getNemesisCards", {playerId, cardId}) {}
};

class NemesisCardOperation : public operation::AOperation<NemesisCardResponse> {
 public:
  NemesisCardOperation(const std::string& playerId, const std::string& cardId,
                       operation::GatewayManager gatewayRequestManager);
  ~NemesisCardOperation() override;

 protected:
  void OnResponse(const Response& response) override;

 private:
  std::string _cardId;
};

}  // namespace AshvarKradel::Contents
