#pragma once
#include <array>
#include <vector>

#include "server/world/world.hpp"

namespace server {

struct GatewayCall;

enum class Outcome { Win, Draw, Loss };

struct FoughtCard {
  int32_t cardId = 0;  // of the catalogue
  int32_t seal = 0;    // 0: none
  int32_t bonusDice = 0;
  int32_t round = 0;  // from 1; 0 when it never fought, and then the rest says nothing
  int32_t foeCardId = 0;
  int32_t damageTaken = 0, damageDealt = 0, healing = 0;

  bool HasWon() const { return round && damageTaken < damageDealt; }
  bool HasLost() const { return round && damageTaken > damageDealt; }
};

struct MatchSide {
  int32_t playerId = 0;     // 0: the computer, playing for nobody
  bool isComputer = false;  // also when it played for a resident
  std::string name;
  Outcome outcome = Outcome::Draw;
  bool hasLeft = false;  // or was too late
  int32_t score = 0;
  std::vector<FoughtCard> deck;

  // The features fill these.
  ValueTable result;  // further keys of the match's last record
  ValueTable gains;   // its "gains"
  ValueTable reply;   // what the player is told who asks afterwards
};

struct FinishedMatch {
  std::string mode;         // as the search named it: "pve", "survival", "defi", "training", ...
  int32_t challengeId = 0;  // 0: none
  int64_t startedAt = 0;    // in Unix seconds
  std::string endReason;    // empty when it was played to its end, or "time_out"
  std::array<MatchSide, 2> sides;

  // For the history, the cards' statistics and the quests.
  bool Counts() const { return mode == "pve" || mode == "survival"; }
};

// A match as it ended for one person, for the features that follow matches.
struct MatchEnd {
  World& world;
  ValueTable& player;
  const FinishedMatch& match;
  MatchSide& own;
  const MatchSide& other;
};

// Tells all features, once for each side that a person played, and keeps the reply for that person.
void EndMatch(World& world, FinishedMatch& match);
// Of the caller's latest match, with the keys that features add whenever it is asked for.
ValueTable EndGameReply(GatewayCall& call);

}  // namespace server
