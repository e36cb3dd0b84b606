#include "contracts/match/game_setup_data.hpp"

namespace AshvarKradel::Game {

GameSetupData GameSetupData::From(const GameMatchData& match) {
  GameSetupData setup;
  for (auto& [slot, player] : match.Players)
    setup.Players[player->Id] = std::make_shared<Player>(Player{*player});
  setup.LocalPlayer = setup.Players.at(match.LocalPlayer->Id);
  setup.OpponentPlayer = setup.Players.at(match.OpponentPlayer->Id);
  setup.StackTry = match.StackTry;
  setup.AdvertingMessageId = match.AdvertingMessageId;
  setup.IsTrainingAi = match.TrainingAi;
  setup.IsDiceSaverMode = match.IsDiceSaverMode;
  setup.TimerEndTIme = match.TimerEndTime;
  setup.Command = match.Command;
  setup.IsPve = match.IsPve;
  return setup;
}

}  // namespace AshvarKradel::Game
