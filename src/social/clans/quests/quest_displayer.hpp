#pragma once
#include "skin/tiles/panorama.hpp"
#include "social/clans/quests/gauge_quest.hpp"
#include "system/names.hpp"
#include "ui/lists/carousel_element_displayer.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"

namespace zolvek::time {
class CountdownDisplayerKradel;
}

namespace zolvek::controller::quest {

class QuestsController;
class RewardsDisplayer;

// A gauge, with the claim button or a tick at its end, and the rewards beside them. Room is left for a title.
class GoalDisplayer : public engine::Component {
 public:
  static constexpr float kLeastHeight = 204;

  void AddContents(QuestsController* controller, engine::Callback<> onClaim);
  float HeightFor(const Goal& goal) const;
  void Show(const Goal& goal, engine::Callback<> onGaugeFilled);  // what is seen already isn't moved again
  void DisplayCompletion(const Goal& goal);  // the button, or the tick once it is claimed
  void DisplayAsClaimed();
  void OnDisable() override { _told.reset(); }

 private:
  using Told = std::tuple<int32_t, int32_t, int32_t, bool, bool>;

  void EndGaugeWith(const engine::SceneObject* mark);

  engine::Ref<GaugeQuest> _gaugeQuest;
  engine::Ref<RewardsDisplayer> _rewardsDisplayer;
  engine::Ref<engine::SceneObject> _claimObject, _completeObject;
  engine::Ref<animate::AnimateBase> _claimButtonAnimation, _completedUIAnimation;
  std::optional<Told> _told;
};

class ObjectiveDisplayer : public engine::Component {
 public:
  engine::Event<const std::shared_ptr<ObjectiveDescriptor>&> OnClick, OnClaim;
  engine::Event<> OnClaimed;

  void AddContents(QuestsController* controller);
  void SetObjectiveTo(std::shared_ptr<ObjectiveDescriptor> objective);

 private:
  void ClickOnObjective() { OnClick(_objective); }
  void ClaimReward() { OnClaim(_objective); }
  void DisplayAsCompleted();
  void DisplayAsClaimed();

  engine::Ref<TextParser> _title;
  engine::Ref<GoalDisplayer> _goal;
  std::shared_ptr<ObjectiveDescriptor> _objective;
};

// A quest's panel: its time, its own gauge and rewards, and below them a row for each objective.
class QuestDisplayer : public ui::carousel::ACarouselElementDisplayer<std::shared_ptr<QuestDescriptor>> {
 public:
  static constexpr size_t kMostObjectives = 10;  // further ones are left out

  void AddContents(QuestsController* controller);
  float GetMinimumHeight() const override { return GoalDisplayer::kLeastHeight; }
  float GetHeightForElement(const std::shared_ptr<QuestDescriptor>& quest) override;
  void Replenish(const std::shared_ptr<QuestDescriptor>& quest) override;

 private:
  float HeaderHeight(const QuestDescriptor& quest) const;
  void AddObjectiveRow();
  void UpdateObjectives();
  void UpdateTimer();
  void DisplayCompletion();
  void DisplayAsClaimed() { _goal->DisplayAsClaimed(); }
  void ClaimRewards();
  void OpenObjective(const std::shared_ptr<ObjectiveDescriptor>& objective);
  void ClaimObjective(const std::shared_ptr<ObjectiveDescriptor>& objective);

  engine::Ref<QuestsController> _controller;
  engine::Ref<TextParser> _title;
  engine::Ref<time::CountdownDisplayerKradel> _endTimer;
  engine::Ref<skin::Panorama> _panorama;
  engine::Ref<GoalDisplayer> _goal;
  engine::Ref<engine::SceneObject> _objectCannotEarnRewards;
  std::vector<engine::Ref<ObjectiveDisplayer>> _objectives;  // as many as were ever needed
  std::shared_ptr<QuestDescriptor> _quest;
};

using QuestVerticalCarousel =
    ui::carousel::VerticalScrollCarousel<QuestDisplayer, std::shared_ptr<QuestDescriptor>>;

}  // namespace zolvek::controller::quest
