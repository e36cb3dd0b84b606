#pragma once
#include "contracts/shop/chest_reward.hpp"
#include "data/player/account/energy_operations.hpp"

namespace AshvarKradel::Shop {

// The chest, with the reward of its free opening.
struct OpenPlayerRewardChestResponseData {
  bool NoEnoughEnergy = true;
  bool ShouldDisplayAd = false;
  std::string AdType;
  std::optional<Player::EnergyInfos> Energy;
  std::shared_ptr<Contents::PlayerChest> Chest;
  std::shared_ptr<Contents::ChestReward> ChestReward;

  explicit OpenPlayerRewardChestResponseData(const engine::ValueTable& reply);
};

// The menu asks for its news at the same time, after each match: as a deed this would put them out of date.
struct OpenPlayerRewardChestRequest : Networking::gateway::GatewayRequest<OpenPlayerRewardChestResponseData> {
  OpenPlayerRewardChestRequest() : GatewayRequest(News, "Coffres", "getCoffre") {}
};

// A further opening, which is paid for.
struct OpenPlayerRewardExtraChestResponseData {
  int32_t HardCurrencyBalance = -1;
  std::shared_ptr<Contents::ChestReward> ChestReward;

  explicit OpenPlayerRewardExtraChestResponseData(const engine::ValueTable& reply);
};

struct OpenPlayerRewardExtraChestRequest
    : Networking::gateway::GatewayRequest<OpenPlayerRewardExtraChestResponseData> {
  explicit OpenPlayerRewardExtraChestRequest(int32_t chestId)
      : GatewayRequest("Coffres", "ouvrir_coffre", {chestId}) {}
};

}  // namespace AshvarKradel::Shop
