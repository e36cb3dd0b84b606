#pragma once
#include <array>

#include "contracts/modes/win_state.hpp"
#include "data/player/seal_stock.hpp"
#include "system/images/url_descriptor_async_sprite.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace AshvarKradel::Game {
struct GameCard;
}

namespace zolvek::ui::pastgamepreview {

struct MatchResult;

// One side of a finished match.
struct PastGameFighterInfo {
  int32_t IdPlayer = 0;
  int32_t Version = 1;  // of the picture
  std::string NamePlayer;
  int32_t PointCount = 0;
  AshvarKradel::image::UrlDescriptorAsyncSprite Avatar;
};

// One card of a finished match.
struct PastGameElementInfo {
  std::string IdCard;  // in the catalogue
  int32_t Version = 1;
  datas::WinState WinState = datas::WinState::DRAW;  // for its owner
  bool HasPlayed = false;
  int32_t Damages = -1;  // shown under it; -1: none
  bool IsNewCard = false;
  int32_t NumberExtraDice = 0;
  AshvarKradel::SealState Seal = AshvarKradel::SealState::NONE;
};

// What the screens after a match show. The fight fills it.
struct EndGamePreviewSceneParameter : controller::ServerSceneParameter {
  std::array<PastGameFighterInfo, 2> PastGameFighter;  // the local player first
  std::vector<PastGameElementInfo> PlayerCards, EnemyCards;
  datas::WinState WinState = datas::WinState::WIN;
  int32_t Xp = 0, SoftCurrency = 0, Elo = 0;
  bool HasLeftFight = false, IsAgainstRealPlayer = false, IsAChallenge = false, HasGainedChestReward = false;

  void BuildFromEndFight(const std::string& playerName, const std::string& enemyName,
                         const MatchResult& matchResult, int32_t playerRoundResult, int32_t enemyRoundResult);
  static PastGameElementInfo GetCardDeck(const AshvarKradel::Game::GameCard& card);
  static datas::WinState ConvertWinStateFromDamages(int32_t playerDamages, int32_t opponentDamages);
};

}  // namespace zolvek::ui::pastgamepreview
