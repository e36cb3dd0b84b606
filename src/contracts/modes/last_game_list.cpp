#include "contracts/modes/last_game_list.hpp"

namespace zolvek::ui::controller {

void LastGameListServerScenesData::BuildLastGameFromGameRecaps(
    const std::vector<AshvarKradel::Contents::History::PlayerGameRecap>& gameHistory) {
  LastGames.clear();
  for (auto& game : gameHistory)
    LastGames.push_back({.Id = game.Identifier,
                         .SelfName = game.Player.Pseudo,
                         .EnemyName = game.Enemy.Pseudo,
                         .SelfPoint = game.Battle.PlayerScore.Score,
                         .EnemyPoint = game.Battle.EnemyScore.Score,
                         .Date = game.TimeRange.Begin.Format("%Y-%m-%d"),
                         .Time = game.TimeRange.Begin.Format("%H:%M:%S"),
                         .WinState = game.Winner,
                         .EnemyAsyncLogo = game.Enemy.AvatarPath,
                         .SelfAsyncLogo = game.Player.AvatarPath,
                         .Type = game.GameType,
                         .SelfId = game.Player.Identifier,
                         .EnemyId = game.Enemy.Identifier});
}

}  // namespace zolvek::ui::controller
