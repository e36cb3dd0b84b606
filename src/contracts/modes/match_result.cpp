#include "contracts/modes/match_result.hpp"

#include "contracts/match/animations.hpp"
#include "data/player/local_player_account_service.hpp"

namespace zolvek::ui::pastgamepreview {

MatchResult MatchResult::BuildFromMatchResultAnimation(
    const AshvarKradel::Game::MatchResultAnimation& animation,
    const AshvarKradel::Player::LocalPlayerAccountService& playerAccountService) {
  MatchResult result;
  result.PlayerId = animation.LocalPlayerAccountId;
  result.OpponentId = animation.OppponentPlayerAccountId;
  result.HasGainedChestReward = animation.RewardChest;
  result.EndReason = animation.EndReason;
  result.PlayerAvatar = playerAccountService.GetAvatarRootURL(animation.LocalUserAvatar);
  result.OpponentAvatar = playerAccountService.GetAvatarRootURL(animation.OpponentUserAvatar);
  result.PlayerDeck = animation.LocalPlayerDeck;
  result.OpponentDeck = animation.OpponentPlayerDeck;
  result.Result = datas::WinState(animation.Result);  // their numbers are the same
  result.Xp = animation.Rewards ? animation.Rewards->Experience : 0;
  result.SoftCurrency = animation.Rewards ? animation.Rewards->SoftCurrency : 0;
  result.Elo = animation.NewLocalPlayerElo;
  result.HasLeftFight = result.EndReason == "time_out" && result.Result == datas::WinState::LOSE;
  result.IsAgainstRealPlayer = !animation.IsTrainingAi;
  result.IsAChallenge = animation.IsChallenge;
  result.WasInSurvival = animation.IsSurvival;
  return result;
}

}  // namespace zolvek::ui::pastgamepreview
