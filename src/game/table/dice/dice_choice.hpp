#pragma once
#include "game/table/dice/dice_rows.hpp"
#include "game/table/fight_game.hpp"
#include "system/names.hpp"

namespace zolvek::ui::fight {

class WaitingForEnemy;

inline constexpr engine::Place kTrayPlace{32, 1446, 1016, 220, engine::Bottom};

// The dice that the player keeps or rolls again, and the one button that fits what is kept.
class DicesContentDisplayer : public DicesContentDisplayerBase {
 public:
  // set in the scene
  engine::Ref<engine::SceneObject> _reloadButton, _validateButton;
  float _timeBetween2Dices = 0.15f;
  engine::Event<> OnRollEnded;  // all dice lie still, with their values

  void Build(size_t count);  // they come in one after the other, rolling
  void FillAllDicesWithNewValues(const DiceInfos& dice);
  void FillPreviouslyUnselectedDicesWithNewValues(const DiceInfos& dice);
  DiceInfos RollUnselectedDices();
  void ForceSelectAllDices();
  void ToggleReloadOrValidateButton(bool active);
  bool AreAllLocked() const;
  void Close() override;

  engine::SceneObject* ReloadButton() const { return _reloadButton.get(); }
  engine::SceneObject* ValidateButton() const { return _validateButton.get(); }

 private:
  engine::Routine BringDiceIn();
  engine::Routine WaitForEndOfRoll();
  void SwapReloadAndValidateButton();

  bool _displayReloadOrValidateButton = false;
  engine::RoutineHandle _waitingAnimationToFinish;
};

// The player keeps dice and has the others rolled again, until they are content or no reroll is left.
class FightGamePhaseDiceChoice : public FightGamePhaseBase {
 public:
  enum class DiceChoiceState {
    SHOW_DICE = 0,
    RELOAD_DICE = 1,
    WAIT_FOR_LAST_ROLL = 2,
    WAITING_FOR_ENEMY = 3,
    TRANSITION_TO_FIGHT_ANIMATION = 4,
  };

  // set in the scene
  engine::Ref<fight::DicesContentDisplayer> _diceContentDisplayer;
  engine::Ref<TextParser> _reloadText;
  engine::Ref<Fader> _prompt;
  engine::Ref<WaitingForEnemy> _waitingForEnemy;

  engine::Event<> OnShowDice;   // the panel has opened
  engine::Event<> OnDiceShown;  // the round's first values can be read

  // ---- from the server, at any time
  void SetPlayerDices(DiceInfos dice);
  void ResetTmpDices() { _tmpDices.reset(); }
  bool ArePreviousTmpSetup() const { return _tmpDices.has_value(); }
  void GotNewRandomDices(const DiceInfos& dice);
  void GotLastRandomDices(const DiceInfos& dice);
  void LaunchFightAnimation(float timeAnimation);

  // ---- the buttons
  void ReloadDices();
  void ValidateDices();
  void OnRollEnded();

  // ---- for a clock in the scene
  void DiceTimeOut();
  void DiceConnectionOut() { _fightGame->ConnectionTimeOut(); }

  // ---- for the tutorial
  void EnableDiceAnimation() { _diceAnimationEnabled = true; }
  void DisableDiceAnimation() {
    _diceAnimationEnabled = false;
  }  // the dice wait until they are shown by hand
  void EnableDiceTimer() { _shouldShowDiceTimer = true; }
  void DisableDiceTimer() { _shouldShowDiceTimer = false; }
  void ManuallyShowDices();

  size_t GetNumberOfPlayerDices() const;
  size_t GetNumberOfEnemyDices() const;
  static DiceInfos GetRandomDices(size_t count);
  DiceChoiceState CurrentState() const { return _dicesChoiceState; }
  fight::DicesContentDisplayer* DicesContentDisplayer() const { return _diceContentDisplayer.get(); }
  cardchoice::FightGamePhaseCardSelected* SelectedPlayerCardPhase() const {
    return _fightGame->FightGamePhaseCardSelected();
  }

 private:
  void OnOpen() override;
  void OnClose() override;
  void SetState(DiceChoiceState state);

  DiceChoiceState _dicesChoiceState = DiceChoiceState::TRANSITION_TO_FIGHT_ANIMATION;
  std::optional<DiceInfos> _tmpDices;  // until the row is there to show them
  bool _shouldShowDiceTimer = true, _diceAnimationEnabled = true;
};
FightGamePhaseDiceChoice* MakeDiceChoice(engine::Parent screen);

}  // namespace zolvek::ui::fight
