#include "contracts/modes/end_game_preview_scene_parameter.hpp"

#include "contracts/modes/match_result.hpp"
#include "engine/base/log.hpp"

namespace zolvek::ui::pastgamepreview {

// The card that took less has won.
datas::WinState EndGamePreviewSceneParameter::ConvertWinStateFromDamages(int32_t playerDamages,
                                                                         int32_t opponentDamages) {
  if (playerDamages == opponentDamages) return datas::WinState::DRAW;
  return playerDamages < opponentDamages ? datas::WinState::WIN : datas::WinState::LOSE;
}

PastGameElementInfo EndGamePreviewSceneParameter::GetCardDeck(const AshvarKradel::Game::GameCard& card) {
  return {.IdCard = std::to_string(card.IdListing),
          .WinState = ConvertWinStateFromDamages(card.Damages, card.OpponentDamages),
          .HasPlayed = card.HasPlayed,
          .Damages = card.OpponentDamages,
          .IsNewCard = card.IsNewCard,
          .NumberExtraDice = card.ExtraDices,
          .Seal = AshvarKradel::SealState(card.SealType)};
}

static std::vector<PastGameElementInfo> ElementsOf(const AshvarKradel::Game::GameCards& deck) {
  std::vector<PastGameElementInfo> elements;
  for (auto& card : deck) elements.push_back(EndGamePreviewSceneParameter::GetCardDeck(*card));
  return elements;
}

void EndGamePreviewSceneParameter::BuildFromEndFight(const std::string& playerName,
                                                     const std::string& enemyName,
                                                     const MatchResult& matchResult,
                                                     int32_t playerRoundResult, int32_t enemyRoundResult) {
  PastGameFighter[0] = {matchResult.PlayerId, 1, playerName, playerRoundResult, matchResult.PlayerAvatar};
  PastGameFighter[1] = {matchResult.OpponentId, 1, enemyName, enemyRoundResult, matchResult.OpponentAvatar};
  engine::LogInfo("matchResult.EndReason: " + matchResult.EndReason);
  WinState = matchResult.Result;
  Xp = matchResult.Xp;
  SoftCurrency = matchResult.SoftCurrency;
  Elo = matchResult.Elo;
  HasLeftFight = matchResult.HasLeftFight;
  IsAgainstRealPlayer = matchResult.IsAgainstRealPlayer;
  IsAChallenge = matchResult.IsAChallenge;
  HasGainedChestReward = matchResult.HasGainedChestReward;
  PlayerCards = ElementsOf(matchResult.PlayerDeck);
  EnemyCards = ElementsOf(matchResult.OpponentDeck);
}

}  // namespace zolvek::ui::pastgamepreview
