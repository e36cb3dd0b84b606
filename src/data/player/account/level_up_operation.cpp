#include "data/player/account/level_up_operation.hpp"

#include "data/player/local_player_account_service.hpp"

namespace AshvarKradel::Player {

LevelUpResponseData::LevelUpResponseData(const engine::ValueTable& reply) {
  ReadFields(reply, {{"cash", SoftCurrencyBalance},
                     {"coins", HardCurrencyBalance},
                     {"new_level", NewLevel},
                     {"energyInfos", Energy},
                     {"xpInfos", Experience}});
  Rewards = ReadLevelUpRewards(reply["rewards"]);
}

void LevelUpOperation::Apply(LevelUpResponseData& data) {
  NewLevel = data.NewLevel;
  Rewards = Contents::GenerateRewards(data.Rewards);
  LocalPlayer& player = _account->Player;
  player.SetSoftCurrency(data.SoftCurrencyBalance);
  player.SetHardCurrency(data.HardCurrencyBalance);
  if (data.Energy) data.Energy->CopyTo(player);
  player.Level = NewLevel;
  if (!data.Experience) return;
  player.Experience = data.Experience->Experience;
  player.LevelExperienceStart = data.Experience->LevelExperienceStart;
  player.LevelExperienceEnd = data.Experience->LevelExperienceEnd;
}

}  // namespace AshvarKradel::Player
