#pragma once
#include <optional>

#include "data/player/price.hpp"
#include "data/player/seal_stock.hpp"
#include "networking/operation/waitable_operation.hpp"

namespace AshvarKradel::Contents {

struct BoosterInformationData {
  int32_t Id = 0, Version = 0;
  std::string Name;  // a text key
  int32_t Price = 0;
  currency::Currencies Currency = currency::Currencies::NONE;

  void Read(const engine::ValueTable& table);
};

// A seal whose fragments a booster can give.
struct EarnableSealData {
  SealState Seal = SealState::NONE;
  std::string NameKey;
  int32_t Amount = 0;

  void Read(const engine::ValueTable& table);
};

// What can be inside a booster. All is empty when the reply names no booster.
struct BoosterContentResponse {
  std::optional<BoosterInformationData> Booster;
  std::vector<EarnableSealData> SealsInBooster;
  std::vector<int32_t> CardIds;

  explicit BoosterContentResponse(const engine::ValueTable& reply);
};

struct BoosterContentRequest : Networking::gateway::GatewayRequest<BoosterContentResponse> {
  explicit BoosterContentRequest(int32_t boosterId)
      : GatewayRequest(Unrelated, "BoutiqueGateway", "getContent", {boosterId}) {}
};

struct BoosterContentOperation : operation::AOperation<BoosterContentResponse> {
  BoosterContentOperation(operation::GatewayManager manager, int32_t boosterId)
      : AOperation(std::move(manager), std::make_shared<BoosterContentRequest>(boosterId)) {}
};

}  // namespace AshvarKradel::Contents
