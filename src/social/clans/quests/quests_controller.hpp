#pragma once
#include "engine/names.hpp"
#include "social/clans/quests/quest_displayer.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBaseInOut;
}
namespace zolvek::time {
class EndCountdownWaiter;
}
namespace zolvek::ui {
class ListState;
}

namespace zolvek::controller::quest {

class PopupObjectiveOverview;
class PopupRewardInfos;

class QuestsUI : public ui::BaseCanvas {
 public:
  // set in the scene
  engine::Ref<QuestVerticalCarousel> _carousel;
  engine::Ref<ui::ListState> _state;
  engine::Ref<engine::SceneObject> _byMailNotice;

  void BuildWith(std::vector<std::shared_ptr<QuestDescriptor>> quests) {
    _challengesToDisplay = std::move(quests);
  }
  void Open() override;

 private:
  std::vector<std::shared_ptr<QuestDescriptor>> _challengesToDisplay;
};

class QuestsController : public ui::controller::UIController<QuestsController, QuestsUI> {
 public:
  // set in the scene
  engine::Ref<PopupObjectiveOverview> _overviewUI;
  engine::Ref<PopupRewardInfos> _popupRewardInfos;
  engine::Ref<time::EndCountdownWaiter> _endShortestQuest;
  engine::Ref<extension::runtime::ui::animate::AnimateBaseInOut> _popupAnimator;  // plays as the page opens
  ui::controller::SceneController _returnToMainMenu;  // whose place it takes without its service

  void BuildUi() override;
  void Open() override;
  void Close() override;
  void LoadSceneToReturnTo();
  void Animate(engine::Callback<> end, engine::Callback<> cancel);

  void OpenOverviewFor(std::shared_ptr<ObjectiveDescriptor> objective,
                       std::shared_ptr<QuestDescriptor> quest);
  void OpenRewardInfoFor(const RewardEntry& rewardEntry);
  void ClaimQuest(const QuestDescriptor& quest);
  void ClaimObjectiveFromQuest(const ObjectiveDescriptor& objective, const QuestDescriptor& quest);

 private:
  void AddLinks() override;
  void BuildQuests();
  void BuildAndTryReopen();
  void SetRefreshCountdown();
  void CloseMainMenuScenes();
  void ShowClaimErrorMessage(const std::string& errorKey);

  bool _isOpen = false;
};

void BuildClanQuestsScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller::quest
