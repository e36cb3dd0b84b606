#pragma once
#include "engine/names.hpp"
#include "modes/survival/page/survival_menu.hpp"
#include "system/names.hpp"

namespace zolvek::time {
class CountdownDisplayerKradel;
}
namespace zolvek::ui::pastgamepreview {
class PastGameBase;
}

// The five states of the survival tab.
namespace zolvek::ui::survival {

class SurvivaCardChoiceDisplayer;
class SurvivalCardChoice;

// Before the first card.
class SurvivalMenuModeBegin final : public SurvivalMenuBase {
 public:
  void AddContents() override;
  void Build(const SurvivalInfo& survival) override;

 private:
  engine::Ref<engine::SceneObject> _startButton, _cannotStartButton;
  engine::Ref<TextParser> _cannotStartText;
};

// The draft.
class SurvivalMenuModeChooseCard final : public SurvivalMenuBase {
 public:
  void AddContents() override;
  void Build(const SurvivalInfo& survival) override;
  void ChooseCard(const std::string& id, SurvivalCardChoice* choice);
  void ShowAsBigCard(const std::string& cardId);

 private:
  engine::Routine ApplyNewCardAndRebuild();

  engine::Ref<SurvivaCardChoiceDisplayer> _choices;
};

// The run: ready to fight, or locked.
class SurvivalMenuModeBasic final : public SurvivalMenuBase {
 public:
  void AddContents() override;
  void Build(const SurvivalInfo& survival) override;
  void UnlockAndFight();
  void UpdateBasicModeWhenTimerIsFinished();  // only for the log: the page refreshes itself then

 private:
  engine::Ref<engine::SceneObject> _fightButton, _unlockAndFightButton, _lockTimerParent;
  engine::Ref<time::CountdownDisplayerKradel> _lockCountdown;
  engine::Ref<TextParser> _unlockText;
  int32_t _unlockPrice = 0;
};

// The last season's rewards wait.
class SurvivalMenuModeCycleEnded final : public SurvivalMenuBase {
 public:
  void AddContents() override;
  void Build(const SurvivalInfo& survival) override;
  void ObtainValidatedRewards();
  void BuyExtraReward();

 private:
  engine::Ref<engine::Text> _wins;
  engine::Ref<TextParser> _description, _buyText;
  engine::Ref<engine::SceneObject> _buyRewardsButton;
  int32_t _allRewardsPrice = 0;
};

// After a match.
class SurvivalMenuEndGamePreview final : public SurvivalMenuBase {
 public:
  void AddContents() override;
  void Build(const SurvivalInfo& survival) override;

 private:
  engine::Ref<pastgamepreview::PastGameBase> _summary;
  bool _hasPlayed = false;  // a menu follows one match at most, and is built again for other reasons
};

}  // namespace zolvek::ui::survival
