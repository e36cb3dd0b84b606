#pragma once
#include "app/visits/one_sided_match.hpp"
#include "server/game_server.hpp"
#include "server/match/rigging.hpp"
#include "support/json.hpp"

// All matches from now on go as the JSON says: see server/match/rigging.hpp.
inline void RigMatches(server::GameServer& gameServer, const std::string& json) {
  gameServer.Do([&](server::World& world) { RigMatches(world, Json(json).AsTable()); });
}

// Every die of each side shows that face.
inline void RigMatches(server::GameServer& gameServer, dice::Face own, dice::Face foe) {
  RigMatches(gameServer, zolvek::app::OneSidedMatch(own, foe));
}
