#pragma once
#include "server/match/table.hpp"

namespace server {

// What a player has asked the lobby for.
struct Search {
  Seat seat;
  Terms terms;
  int32_t survivalWins = 0;
  int32_t playerToCopy = 0;  // for a replay
  Deck deckToCopy;

  // From the arguments of "lobby": token, mode, time, what the mode needs, settings, the client's version.
  // None for a stranger, an unknown mode, a deck that can't fight, and somebody else's challenge.
  static std::optional<Search> Read(World& world, int guest, const Value& arguments);

  bool Suits(const Search& other) const;
  double SecondsToWait(World& world) const;  // for a person
  // Who plays when no person came. None for a challenge to a person.
  std::optional<Seat> ComputerSeat(World& world, referee::Chance& chance) const;
};

// An argument of a command, which clients may write as text. None for what is no whole number.
std::optional<int32_t> WholeNumber(const Value& argument);

}  // namespace server
