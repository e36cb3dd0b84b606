#pragma once
#include <string>

#include "engine/routine/event.hpp"

namespace engine {
class Component;
}

namespace zolvek::ui {

struct Level3Offer {
  std::string cardId, name;  // of any level
  bool isOwned = false;      // then it evolves
  std::string origin = "cardBase";
};
using OnCardBought = engine::Callback<const std::string& /*cardId*/>;

// Asks whether to buy a card's highest level, and does so on "yes". A player who is too poor, or whose
// purchase fails, is told. All of it ends with the asker.
void AskToBuyLevel3(engine::Component* asker, const Level3Offer& offer, OnCardBought onBought);
// Opens the seals for a card that the player has just got.
void ProposeSeal(const std::string& cardId);

}  // namespace zolvek::ui
