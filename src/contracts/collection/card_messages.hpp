#pragma once
#include <string>

#include "data/player/seal_stock.hpp"

// What other screens ask of the collection page, which carries it out. Cards are named by their card ids.
namespace zolvek::ui::collection::card {

// The active deck and the card's row have changed when these have been published, unless the deck was busy.
struct DeckAdditionMessage {
  std::string Content;
};
struct DeckRemovalMessage {
  std::string Content;
};

struct SealChangeMessageObject {
  std::string Card;
  AshvarKradel::SealState Seal = AshvarKradel::SealState::NONE;
};
struct ChangeCardSealMessage {
  SealChangeMessageObject Content;
};
struct BuyAndApplyMythicalSealMessage {
  std::string Content;
};

// The page's answer to those two: a card has taken its new seal.
struct ReloadOverviewCardCollectionMessage {};

}  // namespace zolvek::ui::collection::card
