#pragma once
#include "contracts/match/game_card.hpp"
#include "engine/base/value.hpp"

namespace AshvarKradel::Game {

// One side of a match, from its announcement to its end.
struct MatchPlayer {
  int32_t Id = 0;              // the slot: 1 or 2
  int32_t SmartfoxUserId = 0;  // on the fight server
  int32_t PlayerId = 0;        // of the account
  std::string Nickname;
  int32_t League = 0, LeaguePosition = 0;
  int32_t Score = 0;
  GameCards Bench;  // the cards that haven't fought
};

// What the client knows of the running match. It holds no rules: the server writes all of it.
struct Game {
  struct Player : MatchPlayer {
    int32_t SelectedCardIndex = -1;  // on the bench; -1 until this round's card is known
    bool IsAttacking = false;
  };
  struct PlayerDice {
    int32_t Id = 0;     // its place in the row
    int32_t Value = 0;  // 0 red, 1 blue, 2 yellow, 3 black
    bool IsLocked = false;
  };

  std::shared_ptr<Player> LocalPlayer, OpponentPlayer;
  std::map<int32_t, std::shared_ptr<Player>> Players, PlayersBySmartfoxUserId;
  std::map<int32_t, std::shared_ptr<GameCard>> CardsByPlayerCardId;  // those that have fought too
  engine::Value AdvertingMessageId;
  bool IsPve = false, IsTrainingAi = false, IsDiceSaverMode = false;
  bool HasStarted = false, IsFinished = false;

  bool CanSelectCard = false, CanRerollDices = false;
  int32_t RemaingDiceRerolls = 0;
  std::vector<PlayerDice> CurrentDices;  // the local player's; none before the round's first throw
  bool AwaitsDice = false;               // the player has said which to keep, and hears what became of them

  bool IsTimerOn = false;
  int64_t TimerStartTime = 0;  // in Unix milliseconds of the device
  int64_t TimerDuration = 0;   // in seconds
};

}  // namespace AshvarKradel::Game
