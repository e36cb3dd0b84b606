#pragma once
#include <sstream>

#include "server/world/feature.hpp"
#include "support/holdings.hpp"

// What the menu shows of a player, and what the server has. Each function adds the things of one kind.
struct BothSides {
  server::World& world;
  engine::ValueTable& stored;
  Holdings shown, onServer;
};

void AddAccount(BothSides& sides);    // level, name, picture, keys, emotes, league
void AddHeader(BothSides& sides);     // as it was last written
void AddDecks(BothSides& sides);      // the server hears only of complete ones
void AddCatalogue(BothSides& sides);  // the rows that all screens read
void AddSurvival(BothSides& sides);
void AddWhatWaits(BothSides& sides);  // gifts, prizes and rewards that the player hasn't been shown
void AddMails(BothSides& sides);
void AddFriends(BothSides& sides);
void AddClan(BothSides& sides);
void AddQuests(BothSides& sides);   // of the clan
void AddProfile(BothSides& sides);  // while it is open

// What the server would answer to the player now, as the client reads it.
template <class Reply>
Reply Ask(BothSides& sides, const char* call, engine::ValueList parameters = {}) {
  server::GatewayCall asked{sides.world, &sides.stored, std::move(parameters), "fr", {}};
  return Reply((*server::AllFeatures().calls.Find(call))(asked));
}

template <class... Parts>
std::string Words(const Parts&... parts) {
  std::ostringstream words;
  const char* space = "";
  ((words << std::exchange(space, " ") << parts), ...);
  return words.str();
}
