#pragma once
#include "data/player/account/energy_operations.hpp"
#include "data/player/level_up_reward.hpp"

namespace AshvarKradel::Player {

struct LevelUpResponseData {
  struct XpInfos {
    int32_t Experience = 0, LevelExperienceStart = 0, LevelExperienceEnd = 0;
    void Read(const engine::ValueTable& table) {
      ReadFields(table,
                 {{"xp", Experience}, {"xp_min", LevelExperienceStart}, {"xp_max", LevelExperienceEnd}});
    }
  };
  int32_t SoftCurrencyBalance = 0, HardCurrencyBalance = 0;
  int32_t NewLevel = 0;
  std::optional<EnergyInfos> Energy;  // none, and the next one too: it is as before
  std::optional<XpInfos> Experience;
  std::vector<RewardLevelUpData> Rewards;

  explicit LevelUpResponseData(const engine::ValueTable& reply);
};

struct LevelUpRequest : Networking::gateway::GatewayRequest<LevelUpResponseData> {
  LevelUpRequest() : GatewayRequest("Player", "rewardOnNewLevel") {}
};

struct ILevelUpOperation : operation::IOperation {
  int32_t NewLevel = 0;
  std::vector<std::shared_ptr<Contents::Reward>> Rewards;
};

// Fetches what a new level brings.
class LevelUpOperation : public AccountOperation<LevelUpResponseData, ILevelUpOperation> {
 public:
  using AccountOperation::AccountOperation;

 private:
  void Apply(LevelUpResponseData& data) override;
};

}  // namespace AshvarKradel::Player
