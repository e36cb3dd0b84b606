#pragma once

namespace AshvarKradel::Data {

// What happened to a player's league since the client asked last.
enum class LeagueMoveStatus {
  NONE = 0,
  NO_ENTRY = 1,
  RANKING_MATCH = 2,
  RANKED = 3,
  LOCKED = 4,
  DOWNGRADE = 5,
  UPGRADE = 6,
  STAY = 7,
  NEW_SEASON = 8,
};

}  // namespace AshvarKradel::Data
