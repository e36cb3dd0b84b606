#pragma once
#include "contracts/match/game_card.hpp"
#include "contracts/modes/win_state.hpp"
#include "system/images/url_descriptor_async_sprite.hpp"

namespace AshvarKradel::Game {
struct MatchResultAnimation;
}
namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}

namespace zolvek::ui::pastgamepreview {

// How a match has ended for the local player.
struct MatchResult {
  int32_t PlayerId = 0, OpponentId = 0;
  bool HasGainedChestReward = false;
  std::string EndReason;
  AshvarKradel::image::UrlDescriptorAsyncSprite PlayerAvatar, OpponentAvatar;
  AshvarKradel::Game::GameCards PlayerDeck, OpponentDeck;
  datas::WinState Result = datas::WinState::WIN;
  int32_t Xp = 0, SoftCurrency = 0;  // that the player won
  int32_t Elo = 0;                   // the new rating
  bool HasLeftFight = false, IsAgainstRealPlayer = false, IsAChallenge = false, WasInSurvival = false;

  static MatchResult BuildFromMatchResultAnimation(
      const AshvarKradel::Game::MatchResultAnimation& animation,
      const AshvarKradel::Player::LocalPlayerAccountService& playerAccountService);
};

}  // namespace zolvek::ui::pastgamepreview
