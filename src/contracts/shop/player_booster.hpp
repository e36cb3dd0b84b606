#pragma once
#include <memory>
#include <vector>

#include "engine/routine/event.hpp"
#include "system/text/server_key.hpp"

namespace zolvek::ui::controller {
class PopupCardKeepServerSceneData;
}

namespace AshvarKradel::Contents {

// One thing that came out of a booster, a chest or a pack.
struct PlayerBoosterReward {
  using RevealParameters = zolvek::ui::controller::PopupCardKeepServerSceneData;

  int32_t PreviousSoft, PreviousHard;  // the balances before it; negative when the server sent none
  bool CanRetry = false;
  bool IsInBalances = false;  // it is shown late, and the player's balances hold it already

  PlayerBoosterReward(int32_t previousSoft, int32_t previousHard)
      : PreviousSoft(previousSoft), PreviousHard(previousHard) {}
  virtual ~PlayerBoosterReward();
  virtual void FillParameter(RevealParameters& lootParameters) const = 0;
};

struct PlayerBoosterRewardBooster : PlayerBoosterReward {
  int32_t BoosterId = 0;

  using PlayerBoosterReward::PlayerBoosterReward;
  void FillParameter(RevealParameters& lootParameters) const override;
};

struct PlayerBoosterRewardCard : PlayerBoosterReward {
  int32_t CardId = 0, OwnedCardId = 0;
  int32_t SellPrice = 0, Full = 0;
  bool IsExperienceUpgradable = false, IsLevelUpgradable = false, IsNewCard = false, IsOwnedCard = false;

  using PlayerBoosterReward::PlayerBoosterReward;
  void FillParameter(RevealParameters& lootParameters) const override;
};

struct PlayerBoosterRewardCardExtraDice : PlayerBoosterReward {
  int32_t CardId = 0;

  using PlayerBoosterReward::PlayerBoosterReward;
  void FillParameter(RevealParameters& lootParameters) const override;
};

struct PlayerBoosterRewardContentPack : PlayerBoosterReward {
  int32_t IdContentPack = 0, Revision = 0;

  using PlayerBoosterReward::PlayerBoosterReward;
  void FillParameter(RevealParameters& lootParameters) const override;
};

struct PlayerBoosterRewardError : PlayerBoosterReward {
  PlayerBoosterRewardError(const std::string& messageKey, int32_t previousSoft, int32_t previousHard)
      : PlayerBoosterReward(previousSoft, previousHard), _message{messageKey, messageKey} {}
  void FillParameter(RevealParameters& lootParameters) const override;

 private:
  ServerKey _message;
};

struct PlayerBoosterRewardHardCurrency : PlayerBoosterReward {
  int32_t Gains = 0;

  using PlayerBoosterReward::PlayerBoosterReward;
  void FillParameter(RevealParameters& lootParameters) const override;
};

struct PlayerBoosterRewardItem : PlayerBoosterReward {
  int32_t ItemId = 0, Amount = 0;

  using PlayerBoosterReward::PlayerBoosterReward;
  void FillParameter(RevealParameters& lootParameters) const override;
};

// Handed out one by one. Within another one of its kind it is a single reward, and shows its first part.
struct PlayerBoosterRewardMultiple : PlayerBoosterReward {
  std::vector<std::shared_ptr<PlayerBoosterReward>> Rewards;

  using PlayerBoosterReward::PlayerBoosterReward;
  void FillParameter(RevealParameters& lootParameters) const override;
};

// The dice saver.
struct PlayerBoosterRewardPlayerEffect : PlayerBoosterReward {
  int32_t RemainingTime = 0, FinishDate = 0;  // in seconds

  using PlayerBoosterReward::PlayerBoosterReward;
  void FillParameter(RevealParameters& lootParameters) const override;
};

struct PlayerBoosterRewardSealFragments : PlayerBoosterReward {
  int32_t SealId = 0;
  int32_t Current = 0, Gains = 0;
  int32_t MaxFragments = 0;  // that make one seal

  using PlayerBoosterReward::PlayerBoosterReward;
  void FillParameter(RevealParameters& lootParameters) const override;
};

struct PlayerBoosterRewardSoftCurrency : PlayerBoosterReward {
  int32_t Gains = 0;

  using PlayerBoosterReward::PlayerBoosterReward;
  void FillParameter(RevealParameters& lootParameters) const override;
};

enum class OriginBooster { BOOSTER = 0, CHEST = 1, MAILBOX = 2 };

// A booster that is being opened. Whoever made it hears when the player keeps a reward, or goes past one.
struct PlayerBooster {
  const OriginBooster Origin;
  std::shared_ptr<PlayerBoosterReward> Reward;  // may be none
  engine::Event<> OnAcceptBooster, OnContinueBooster;

  explicit PlayerBooster(OriginBooster origin, std::shared_ptr<PlayerBoosterReward> reward = nullptr)
      : Origin(origin), Reward(std::move(reward)) {}
  void Accept() const { OnAcceptBooster(); }
  void Continue() const { OnContinueBooster(); }
};

}  // namespace AshvarKradel::Contents
