#pragma once
#include "contracts/shop/booster.hpp"
#include "data/contents/records/open_booster_result_data.hpp"
#include "networking/gateway/gateway_request.hpp"
#include "shop/holdings.hpp"

namespace AshvarKradel::Shop {

template <class Reply = Networking::gateway::NoResponseData>
struct BoosterRequest : Networking::gateway::GatewayRequest<Reply> {
  using Call = Networking::gateway::ServerCall;
  explicit BoosterRequest(std::string command, engine::ValueList parameters = {},
                          Call::CallKind kind = Call::Deed)
      : Networking::gateway::GatewayRequest<Reply>(kind, "BoutiqueGateway", std::move(command),
                                                   std::move(parameters)) {}
};

// ---- the catalogue

struct RetrieveBoostersResponseData {
  std::optional<std::vector<Contents::Booster>> Boosters;

  explicit RetrieveBoostersResponseData(const engine::ValueTable& reply) {
    if (reply["boosters"].IsList()) ReadFields(reply, {{"boosters", Boosters.emplace(), Strays::Skipped}});
  }
};

struct RetrieveBoostersRequest : BoosterRequest<RetrieveBoostersResponseData> {
  RetrieveBoostersRequest() : BoosterRequest("loadBoosters", {}, Unrelated) {}
};

struct MarkBoosterAsSeenRequest : BoosterRequest<> {
  explicit MarkBoosterAsSeenRequest(int32_t boosterId)
      : BoosterRequest("seeBooster", {boosterId}, Unrelated) {}
};

// ---- replies that are an opening as a whole

template <Contents::OpeningIn where>
struct OpeningResponseData {
  std::shared_ptr<Contents::OpenBoosterResultData> OpenBoosterResult;  // may be none

  explicit OpeningResponseData(const engine::ValueTable& reply)
      : OpenBoosterResult(Contents::GeneratorOpenBoosterResult::HandleBoosterResult(reply, where)) {}
};
using ObtainBoosterResponseData = OpeningResponseData<Contents::OpeningIn::Booster>;
using RetryOpenCurrentBoosterResponseData = OpeningResponseData<Contents::OpeningIn::Reroll>;

struct ObtainBoosterRequest : BoosterRequest<ObtainBoosterResponseData> {
  explicit ObtainBoosterRequest(int32_t boosterId) : BoosterRequest("boosterOuvrir", {boosterId}) {}
};

struct CurrentBoosterInProgressRetrievalRequest : BoosterRequest<ObtainBoosterResponseData> {
  CurrentBoosterInProgressRetrievalRequest() : BoosterRequest("boosterEnCours", {}, News) {}
};

// ---- what becomes of the card that is shown

struct RetryOpenCurrentBoosterRequest : BoosterRequest<RetryOpenCurrentBoosterResponseData> {
  RetryOpenCurrentBoosterRequest() : BoosterRequest("boosterRetry") {}
};

struct RetrieveCardFromCurrentBoosterRequest : BoosterRequest<Holdings> {
  RetrieveCardFromCurrentBoosterRequest() : BoosterRequest("boosterRecupererCarte") {}
};

struct ConvertCardToXpFromCurrentBoosterResponseData {
  int32_t NewCardExperience = 0;

  explicit ConvertCardToXpFromCurrentBoosterResponseData(const engine::ValueTable& reply) {
    ReadFields(reply, {{"newXP", NewCardExperience}});
  }
};

struct ConvertCardToXpFromCurrentBoosterRequest
    : BoosterRequest<ConvertCardToXpFromCurrentBoosterResponseData> {
  ConvertCardToXpFromCurrentBoosterRequest() : BoosterRequest("boosterConvertirXP") {}
};

}  // namespace AshvarKradel::Shop
