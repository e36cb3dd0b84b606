#pragma once
#include "server/catalogue/catalogue.hpp"
#include "server/game_server.hpp"

// Repeats the server's characters until there are so many cards. New players own them all.
inline void GrowCatalogue(server::GameServer& server, size_t cards) {
  server.Do([&](server::World& world) {
    engine::ValueList& characters = world.data["characters"].AsList();
    for (size_t i = 0; characters.size() * server::kLevels < cards; ++i)
      characters.push_back(engine::Value(characters[i]));
    engine::ValueList& owned = world.data["first_cards"].AsList();
    owned.clear();
    for (size_t i = 0; i < characters.size(); ++i)
      for (int level = 1; level <= server::kLevels; ++level) owned.emplace_back(server::CardId(i, level));
  });
}
