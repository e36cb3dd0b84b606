#include "social/clans/quests/popup_objective_overview.hpp"

#include "engine/controls/button.hpp"
#include "skin/blocks/popup.hpp"
#include "skin/blocks/tick.hpp"
#include "skin/controls/button.hpp"
#include "skin/palette.hpp"
#include "social/clans/quests/quests_controller.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"
#include "ui/shared/rewards/rewards_displayer.hpp"

namespace zolvek::controller::quest {

static constexpr float kOverviewRewardsTop = 560, kOverviewButtonHeight = 136;

void PopupObjectiveOverview::BuildWith(std::shared_ptr<ObjectiveDescriptor> objective,
                                       std::shared_ptr<QuestDescriptor> quest) {
  _objective = std::move(objective);
  _associatedQuest = std::move(quest);
  _title->ChangeDynamicKeyAndLoad(_objective->Title, _objective->Title);
  _description->ChangeDynamicKeyAndLoad(_objective->Description, _objective->Description);
  _completedUI->SetActive(false);
  _button->SetActive(!_objective->IsComplete);
  _buttonText->ChangeDynamicKeyAndLoad("_OK", "Ok");
  _gaugeQuest->SetupAnimation(*_objective, {this, &PopupObjectiveOverview::DisplayAsCompleted});
  _rewardsDisplayer->SetRewardsTo(_objective->Rewards);

  float y = kOverviewRewardsTop + _rewardsDisplayer->CalculateHeightFor(_objective->Rewards) + 24;
  engine::SetPlace(_button.get(), {56, y, 808, kOverviewButtonHeight});
  _paper->SetSize({skin::kPopupWidth, y + kOverviewButtonHeight + 56});
}

void PopupObjectiveOverview::DisplayAsCompleted() {
  _completedUI->SetActive(true);
  _button->SetActive(true);
  if (!_objective->IsClaimed) _buttonText->ChangeDynamicKeyAndLoad("_CLAN_QUEST_CLAIM", "Récupérer");
}

void PopupObjectiveOverview::Act() {
  if (_objective->IsComplete && !_objective->IsClaimed)
    _controller->ClaimObjectiveFromQuest(*_objective, *_associatedQuest);
  else
    system::sounds::PlayClick();
  Close();
}

PopupObjectiveOverview* MakePopupObjectiveOverview(engine::Parent screen, QuestsController* controller) {
  auto [paper, frame] =
      ui::MakeInnerPopup(screen, {.height = 940, .medal = symbol::Quests, .title = {"_CLAN_QUEST", "Quête"}});
  auto* popup = engine::Add<PopupObjectiveOverview>(frame);
  frame->Owner()->SetName("objective popup");
  popup->_canvasSceneObject = frame->Owner();
  popup->_controller = controller;
  popup->_paper = frame->_sheet;
  popup->_title = DynamicText(frame->_title.get());
  popup->_description = DynamicText(skin::Paragraph(paper, {56, 250, -56, 190}, type::PopupText));

  popup->_gaugeQuest = engine::Make<GaugeQuest>(paper, {150, 460, 620, 56});
  popup->_gaugeQuest->AddContents();
  popup->_completedUI = skin::MakeTick(paper, {786, 456, 64, 64})->Owner();
  popup->_rewardsDisplayer = MakeRewardsDisplayer(paper, {56, kOverviewRewardsTop, -56});
  popup->_rewardsDisplayer->OnClickOnReward.Add(controller, &QuestsController::OpenRewardInfoFor);

  auto button =
      skin::MakeButton(paper, {56, 760, 808, kOverviewButtonHeight}, skin::Kind::Green, {"_OK", "Ok"});
  button->_clicked.Add(popup, &PopupObjectiveOverview::Act);
  popup->_button = button->Owner();
  popup->_button->SetName("confirm");
  popup->_buttonText = DynamicText(button.text);
  return popup;
}

}  // namespace zolvek::controller::quest
