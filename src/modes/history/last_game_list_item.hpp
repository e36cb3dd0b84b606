#pragma once
#include "contracts/modes/end_game_preview_scene_parameter.hpp"
#include "contracts/modes/player_game_recap.hpp"

namespace zolvek::ui::controller {

// The past game that is looked at.
struct LastGameListItemServerScenesData : ServerSceneParameter {
  using Cards = std::vector<pastgamepreview::PastGameElementInfo>;
  using Deck = std::vector<AshvarKradel::Player::DeckCard>;
  using Rounds = std::vector<AshvarKradel::Contents::History::RoundDetail>;

  std::array<pastgamepreview::PastGameFighterInfo, 2> PastGameFighter;  // the local player first
  Cards PlayerCards, EnemyCards;
  datas::WinState WinState = datas::WinState::DRAW;

  void BuildFromGameRecap(const AshvarKradel::Contents::History::PlayerGameRecap& recap);
  int32_t GetOpponentIdentifier() const { return PastGameFighter[1].IdPlayer; }

  // One entry for each card of the deck: those that have fought in the order of their rounds, then the
  // others.
  static Cards FillPastGameElementInfoForPlayer(Deck deck, const Rounds& rounds);
  static Cards FillPastGameElementInfoForEnemy(Deck deck, const Rounds& rounds);
};

}  // namespace zolvek::ui::controller
