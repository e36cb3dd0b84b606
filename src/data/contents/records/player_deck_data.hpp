#pragma once
#include "networking/http/fields.hpp"

namespace AshvarKradel::Contents {

// One of the player's decks.
struct PlayerDeckData {
  int32_t Slot = 0;
  std::vector<int32_t> Cards;  // their ids in the catalogue

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"deck_slot", Slot}, {"card_slots", Cards}});
  }
};

}  // namespace AshvarKradel::Contents
