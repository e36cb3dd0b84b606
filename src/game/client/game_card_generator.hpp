#pragma once
#include "contracts/match/game_card.hpp"
#include "engine/base/value.hpp"
#include "system/registry/uses.hpp"

namespace AshvarKradel::item {
struct IItemService;
}

namespace AshvarKradel::Game {

// Reads the fight server's cards, strictly: whatever is missing, of another type or unknown to the item
// catalogue throws an error that names it.
class GameCardGenerator {
 public:
  std::shared_ptr<GameCard> DeserializeGameCard(const engine::Value& serializedGameCard) const;
  GameCards DeserializeGameCards(const engine::Value& list) const;  // none when it is no list
  static GameCardCapacity DeserializeCapacity(const engine::Value& serializedGameCardCapacity);

 private:
  std::vector<EquippedItem> ReadItems(const engine::Value& list) const;

  zolvek::system::Uses<item::IItemService> _itemService;
};

}  // namespace AshvarKradel::Game
