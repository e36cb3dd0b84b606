#pragma once
#include "engine/object/component.hpp"

namespace zolvek::controller {

// Fills the catalogue of card views from the game's data and from what the player owns, and keeps it so for
// as long as the menu is there.
class CardCatalogueBuilder : public engine::Component {
 public:
  void Start();  // builds it, and follows the cards and the items from then on
  void InitializeCardRetriever();
  void ReloadItemsOfCardRetriever();
};

}  // namespace zolvek::controller
