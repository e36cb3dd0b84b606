#pragma once
#include "contracts/shop/reward_entry.hpp"
#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"

namespace zolvek::ui {
class RewardPicture;
}
namespace zolvek::extension::runtime::ui::animate::translate {
class AnimateTranslateUI;
}

namespace zolvek::controller::quest {

using AshvarKradel::quests::RewardEntry;

struct RewardsLook {
  size_t perRow = 4;
  float tile = 160, gap = 18;
  float alignment = 0.5f;  // 0: at the left
};

// One or two rows of tiles, each a reward's picture over its quantity. What doesn't fit is left out.
class RewardsDisplayer : public engine::Component {
 public:
  // set in the template
  RewardsLook _look;
  engine::Ref<engine::SceneObject> _firstRow, _secondRow, _obtainedUI;
  engine::Ref<extension::runtime::ui::animate::translate::AnimateTranslateUI> _obtainedUIAnimation;

  engine::Event<const RewardEntry&> OnClickOnReward;

  void SetRewardsTo(std::vector<RewardEntry> rewardEntry);  // none hide it
  float CalculateHeightFor(const std::vector<RewardEntry>& rewardsEntry) const;
  float Height() const { return Owner()->IsActive() ? Owner()->Size().y : 0; }
  void Show() { Owner()->SetActive(true); }
  void Hide() { Owner()->SetActive(false); }
  void FillElements();
  void ClickOnReward(size_t index);
  void SetRewardsReceived(bool active) { _obtainedUI->SetActive(active); }
  void AnimateRewardClaimed();

 private:
  struct Slot {
    engine::Ref<engine::SceneObject> tile;
    engine::Ref<ui::RewardPicture> picture;
    engine::Ref<engine::Text> quantity;
  };
  void AddSlot();

  std::vector<Slot> _slots;  // as many as were ever needed
  std::vector<RewardEntry> _rewardEntry;
};

// It sets its own height, from the top of the place down.
RewardsDisplayer* MakeRewardsDisplayer(engine::Parent parent, engine::Place place,
                                       const RewardsLook& look = {});

}  // namespace zolvek::controller::quest
