#pragma once
#include "app/visits/patient_player.hpp"

namespace zolvek::controller {
class FightGameUIController;
}

namespace zolvek::app {

// Plays at the fight table with the hand, for tests and visits:
//   client.Tap("_HOME_FIGHT");
//   TablePlayer(client).PlayMatch();
class TablePlayer {
 public:
  explicit TablePlayer(PatientPlayer& player) : _player(player) {}

  size_t card = 0;  // the place on the bench to play from, or the last one
  int rerolls = 0;  // at most, in each round; black dice and those that the skills use are kept

  static controller::FightGameUIController* Table();  // null while none is set

  // Chooses at every turn, until it is so. These throw when that never comes.
  void PlayUntil(std::string_view what, const PatientPlayer::Condition& isSo);
  void PlayUntilCardChoice();  // it is the player's turn
  void PlayUntilDice();        // they lie on the table
  void PlayUntilFight();
  void PlayRound();  // until its verdict
  void PlayMatch();  // from the search until the table is gone

  static bool CanChooseCard();
  static bool CanChooseDice();
  static bool ShowsVerdict();

 private:
  void ChooseCard();
  void ChooseDice();

  PatientPlayer& _player;
  int _round = 0, _rerollsUsed = 0;
};

}  // namespace zolvek::app
