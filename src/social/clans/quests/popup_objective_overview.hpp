#pragma once
#include "social/clans/quests/gauge_quest.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/base_ui.hpp"

namespace zolvek::controller::quest {

class QuestsController;
class RewardsDisplayer;

// One objective with its description. Its button claims what is there to claim.
class PopupObjectiveOverview : public ui::BaseCanvas {
 public:
  // set in the scene
  engine::Ref<QuestsController> _controller;
  engine::Ref<TextParser> _title, _description, _buttonText;
  engine::Ref<GaugeQuest> _gaugeQuest;
  engine::Ref<RewardsDisplayer> _rewardsDisplayer;
  engine::Ref<engine::SceneObject> _paper, _completedUI, _button;

  void BuildWith(std::shared_ptr<ObjectiveDescriptor> objective, std::shared_ptr<QuestDescriptor> quest);
  void Act();

 private:
  void DisplayAsCompleted();

  std::shared_ptr<ObjectiveDescriptor> _objective;
  std::shared_ptr<QuestDescriptor> _associatedQuest;
};

PopupObjectiveOverview* MakePopupObjectiveOverview(engine::Parent screen, QuestsController* controller);

}  // namespace zolvek::controller::quest
