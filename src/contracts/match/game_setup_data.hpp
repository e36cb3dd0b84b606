#pragma once
#include "contracts/match/game.hpp"

namespace AshvarKradel::Game {

// The match that a search has found.
struct GameMatchData {
  struct Player : MatchPlayer {
    int32_t ModeFight = 0;  // 0: attacks first
  };

  std::shared_ptr<Player> LocalPlayer, OpponentPlayer;
  std::map<int32_t, std::shared_ptr<Player>> Players;  // by their slots
  int32_t StackTry = 0;                                // rerolls
  engine::Value AdvertingMessageId;
  bool TrainingAi = false, IsDiceSaverMode = false;
  int32_t TimerEndTime = 0;  // the seconds that a choice may take
  std::string Command;
  bool IsPve = false;
};

// What the match client loads a match from.
struct GameSetupData {
  struct Player : GameMatchData::Player {
    int32_t SelectedCardIndex = -1;
  };
  static GameSetupData From(const GameMatchData& match);

  std::shared_ptr<Player> LocalPlayer, OpponentPlayer;
  std::map<int32_t, std::shared_ptr<Player>> Players;
  int32_t StackTry = 0;
  engine::Value AdvertingMessageId;
  bool IsTrainingAi = false, IsDiceSaverMode = false;
  int32_t TimerEndTIme = 0;
  std::string Command;
  bool IsPve = false;
  int32_t CurrentRound = 0;
};

}  // namespace AshvarKradel::Game
