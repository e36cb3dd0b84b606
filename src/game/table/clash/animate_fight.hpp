#pragma once
#include "contracts/modes/win_state.hpp"
#include "engine/names.hpp"
#include "game/table/dice/dice_rows.hpp"
#include "game/table/fight_game.hpp"
#include "system/names.hpp"

namespace zolvek::ui::fight {

enum class Side;
class FightAnimationTimeLine;
class FightAnimationUpdater;

// The fight itself: both rows of dice, the damage of each card, and at the end who has won and why.
class FightGamePhaseAnimateFight : public FightGamePhaseBase {
 public:
  // set in the scene
  engine::Ref<FightAnimationTimeLine> _timeLine;
  engine::Ref<FightAnimationUpdater> _fightAnimationUpdater;
  engine::Ref<DicesContentAnimation> _playerDicesDisplayer, _enemyDicesDisplayer;
  engine::Ref<Fader> _counters, _enemyTray, _verdict;
  engine::Ref<engine::Image> _winIcon;
  engine::Ref<TextParser> _verdictTitle, _verdictReason;

  void SetupPlayerDices(DiceInfos dice) { _playerDices = std::move(dice); }
  void SetupEnemyDices(DiceInfos dice) { _enemyDices = std::move(dice); }
  void SetVictoryState(datas::WinState winState);
  void AnimationTimeOut() { _fightGame->ConnectionTimeOut(); }

 private:
  void OnOpen() override;
  void OnClose() override;
  void SetupTimeLineFromAllInfoWeHAve();
  void ShowWinner(Side winner);
  void ExplainVictory(datas::WinState winState);

  DiceInfos _playerDices, _enemyDices;
};
FightGamePhaseAnimateFight* MakeAnimateFight(engine::Parent screen);
void AddVerdict(FightGamePhaseAnimateFight* panel, engine::Parent screen);  // it lies over the cards

}  // namespace zolvek::ui::fight
