#pragma once
#include "contracts/modes/player_identity.hpp"
#include "contracts/modes/time_range.hpp"
#include "contracts/modes/win_state.hpp"
#include "data/player/decks/player_deck.hpp"

namespace AshvarKradel::Contents::History {

using Player::DeckCard;
using zolvek::ui::datas::WinState;

enum class GameType { UNKNOWN = 0, RANKED = 1, SURVIVAL = 2 };

struct GameDecks {
  std::vector<DeckCard> PlayerDeck, EnemyDeck;

  static std::optional<DeckCard> FindCardInDeck(int32_t searchedCardId, const std::vector<DeckCard>& deck) {
    for (const DeckCard& card : deck)
      if (card.Id == searchedCardId) return card;
    return {};
  }
  std::optional<DeckCard> FindPlayerCardFromId(int32_t id) const { return FindCardInDeck(id, PlayerDeck); }
  std::optional<DeckCard> FindEnemyCardFromId(int32_t id) const { return FindCardInDeck(id, EnemyDeck); }
};

struct PlayerScore {
  int32_t Score = 0, Damage = 0, Heal = 0;
  bool IsWinner = false;
};

struct RoundDetail {
  std::optional<DeckCard> PlayerCard, EnemyCard;  // none: the deck has no such card
  WinState Winner = WinState::DRAW;
};

struct BattleScore {
  History::PlayerScore PlayerScore, EnemyScore;
  std::vector<RoundDetail> Rounds;
};

// A past game, seen from the local player's side.
struct PlayerGameRecap {
  int32_t Identifier = 0;
  PlayerIdentity Player, Enemy;
  WinState Winner = WinState::DRAW;
  History::GameType GameType = History::GameType::UNKNOWN;
  BattleScore Battle;
  AshvarKradel::TimeRange TimeRange;
  std::string EndMatchReason;
  GameDecks Decks;
};

}  // namespace AshvarKradel::Contents::History
