#pragma once
#include <array>
#include <optional>

#include "server/match/referee/card.hpp"
#include "server/match/referee/chance.hpp"

namespace server::referee {

// How a match ends for a side, in the numbers that clients know.
enum class Result : int32_t { Win = 0, Loss = 1, Draw = 2 };

struct Side {
  int32_t user = 0;  // as records name the player
  std::vector<Card> deck;
  bool savesRerolls = false;
  Dice dealt;                       // faces that come before any that chance picks
  bool isTaught = false;            // the first dice are dealt for a lesson
  engine::ValueTable announcement;  // further keys of the first command

  int32_t score = 0;
  std::optional<size_t> fighter;  // in the deck
  Dice dice;
  int32_t rerolls = 0, rerollsUsed = 0;
  bool areDiceFinal = false;

  std::vector<size_t> Bench() const;  // the places in the deck of those that haven't fought
  int32_t DamageTaken() const;
};

// All that there is to know about a match. Sides are 0 and 1.
struct Match {
  enum class Phase {
    Ready,
    Attack,    // the attacker chooses a card
    Defence,   // and then the defender
    Dice,      // both, side by side
    Playback,  // clients show the round
    Over,
  };

  std::array<Side, 2> sides;
  Chance chance;
  bool areCardsTimed = true, areDiceTimed = true;

  Phase phase = Phase::Ready;
  int32_t round = 0;
  size_t attacker = 0;
  std::optional<size_t> leaver;  // may be known while a playback still runs

  std::optional<size_t> Chooser() const;  // who has to choose a card now
  bool IsDecided() const { return leaver || phase == Phase::Over; }
  Result ResultOf(size_t side) const;  // once it is decided
};

}  // namespace server::referee
