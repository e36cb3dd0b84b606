#pragma once
#include "contracts/match/fight_game_server_scenes_data.hpp"
#include "engine/names.hpp"
#include "game/table/motions.hpp"
#include "skin/names.hpp"
#include "system/names.hpp"

namespace skin {
class TimerRing;
}  // namespace skin
namespace zolvek::ui {
class LeagueLogo;
}

namespace zolvek::ui::fight {

// One player: avatar and league, name, rounds won, and whether they attack.
class FighterDisplay : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::Text> _name;
  engine::Ref<skin::Avatar> _avatar;
  engine::Ref<LeagueLogo> _league;
  std::vector<engine::Ref<engine::Image>> _points;
  engine::Ref<engine::SceneObject> _attackerText, _defenderText;
  engine::Ref<engine::SceneObject> _emoteButton;  // the local player's only

  void Build(FighterInfo* fighter);
  void ShowRound();
  void AddPoint();
  void SetPoints(int32_t points);
  int32_t ShownPoints() const;
  engine::SceneObject* EmoteButton() const { return _emoteButton.get(); }

 private:
  void ShowPoints();

  FighterInfo* _fighterInfo = nullptr;
};

// The rerolls that a player has saved up.
class DiceFightSupplement : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::Text> _amount, _addAnimation;

  void Build(int32_t amount);  // hidden without any
  void ChangeText(int32_t amount);
  void ChangeWithAnimation(int32_t newAmount, int32_t toAdd);
};

// Both players, the number of the round and the time that is left.
class FightGameRounds : public engine::Component {
 public:
  // set in the scene
  engine::Ref<FighterDisplay> _player, _enemy;
  engine::Ref<Fader> _middle;  // all between the cards
  engine::Ref<TextParser> _roundAmount;
  engine::Ref<skin::TimerRing> _timer;
  engine::Ref<engine::SceneObject> _idleSign;  // in the ring while no time runs
  engine::Ref<DiceFightSupplement> _supplement;

  engine::Event<bool> OnHurry;  // the last seconds have begun, or are over

  void Build(FightsInfo* fight);
  void ShowRound(int32_t round);
  void SetPlayerTime(float seconds, engine::Callback<> timeOver = {});
  void SetDiceTimer(float seconds, engine::Callback<> timeOver) { SetPlayerTime(seconds, timeOver); }
  void ResetTimer();
  bool IsTimerRunning() const { return _countdown.Running(); }
  FighterDisplay* Player() const { return _player.get(); }
  FighterDisplay* Enemy() const { return _enemy.get(); }
  void AddPlayerRound() { _player->AddPoint(); }
  void AddEnemyRound() { _enemy->AddPoint(); }

 private:
  engine::Routine CountDown(float seconds, engine::Callback<> timeOver);

  engine::RoutineHandle _countdown;
};
FightGameRounds* MakeFightGameRounds(engine::Parent screen, Drawer& drawer);

// A spinner beside a few words.
class WaitingForEnemy : public engine::Component {
 public:
  void Build() { Get<Fader>()->Show(true); }
  void End() { Get<Fader>()->Show(false); }
};
WaitingForEnemy* MakeWaitingForEnemy(engine::Parent parent, const engine::Place& place);

// Right of the ring, for what the player is to do now.
inline constexpr engine::Place kPromptPlace{646, 652, 402, 108, engine::Middle};

}  // namespace zolvek::ui::fight
