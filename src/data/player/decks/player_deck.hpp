#pragma once
#include <cstdint>
#include <vector>

#include "data/player/seal_stock.hpp"

namespace AshvarKradel::Player {

// Five cards to fight with, once it is complete.
struct PlayerDeck {
  static constexpr size_t DECK_SIZE = 5;

  int32_t Slot = 0;            // from 1
  std::vector<int32_t> Cards;  // their ids in the catalogue
  bool IsDeckFull() const { return Cards.size() == DECK_SIZE; }
  bool operator==(const PlayerDeck&) const = default;
};

// A card in a deck of another player, or of an old fight.
struct DeckCard {
  int32_t Id = 0;  // in the catalogue
  SealState Seal = SealState::NONE;
  int32_t ExtraDices = 0;

  void Read(const engine::ValueTable& table);
};

}  // namespace AshvarKradel::Player
