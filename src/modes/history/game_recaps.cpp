#include "modes/history/game_recaps.hpp"

#include "data/player/local_player_account_service.hpp"
#include "modes/history/game_history_request.hpp"

namespace AshvarKradel::Contents::History {

static GameType TypeOfRoom(const std::string& room) {
  if (room.find("SURVIVAL") != std::string::npos) return GameType::SURVIVAL;
  return room.find("RANKING") != std::string::npos ? GameType::RANKED : GameType::UNKNOWN;
}

static WinState WinnerOf(const BattleScore& battle) {
  if (battle.PlayerScore.IsWinner == battle.EnemyScore.IsWinner) return WinState::DRAW;
  return battle.PlayerScore.IsWinner ? WinState::WIN : WinState::LOSE;
}

static WinState FindWinnerOfTheBattle(int32_t winner, int32_t playerPosition) {
  if (winner == RoundData::DRAW) return WinState::DRAW;
  return winner == playerPosition ? WinState::WIN : WinState::LOSE;
}

// A round doesn't say who stood where: the cards tell.
static RoundDetail BuildFromRoundData(const RoundData& round, const GameDecks& decks) {
  RoundDetail onTheLeft{decks.FindPlayerCardFromId(round.CardIdLeft),
                        decks.FindEnemyCardFromId(round.CardIdRight),
                        FindWinnerOfTheBattle(round.Winner, RoundData::LEFT)};
  if (onTheLeft.PlayerCard && onTheLeft.EnemyCard) return onTheLeft;
  return {decks.FindPlayerCardFromId(round.CardIdRight), decks.FindEnemyCardFromId(round.CardIdLeft),
          FindWinnerOfTheBattle(round.Winner, RoundData::RIGHT)};
}

PlayerGameRecap BuildFromGameData(const GameData& game, const Player::LocalPlayerAccountService& account) {
  auto identityOf = [&](const PlayerIdentityData& player) {
    return PlayerIdentity{player.Identifier, player.Pseudo, account.GetAvatarRootURL(player.AvatarPath)};
  };
  const BattleScoreData& sent = game.Battle;

  PlayerGameRecap recap;
  recap.Identifier = game.GameIdentifier;
  recap.GameType = TypeOfRoom(game.TypeRoom);
  recap.TimeRange = {game.BattleStart, game.BattleEnd};
  recap.EndMatchReason = game.EndMatchReason;
  recap.Player = identityOf(game.PlayerOne);
  recap.Enemy = identityOf(game.PlayerTwo);
  recap.Decks = {game.DeckDataDetailsPlayerOne, game.DeckDataDetailsPlayerTwo};
  recap.Battle.PlayerScore = {sent.ScorePlayerOne, sent.DamagePlayerOne, sent.HealPlayerOne,
                              sent.IsPlayerOneWinner};
  recap.Battle.EnemyScore = {sent.ScorePlayerTwo, sent.DamagePlayerTwo, sent.HealPlayerTwo,
                             sent.IsPlayerTwoWinner};
  if (game.PlayerOne.Identifier != account.Player.Id) {
    std::swap(recap.Player, recap.Enemy);
    std::swap(recap.Decks.PlayerDeck, recap.Decks.EnemyDeck);
    std::swap(recap.Battle.PlayerScore, recap.Battle.EnemyScore);
  }
  recap.Winner = WinnerOf(recap.Battle);
  for (const RoundData& round : sent.Rounds)
    recap.Battle.Rounds.push_back(BuildFromRoundData(round, recap.Decks));
  return recap;
}

}  // namespace AshvarKradel::Contents::History
