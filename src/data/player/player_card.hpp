#pragma once
#include "engine/base/ordered_map.hpp"
#include "networking/http/fields.hpp"

namespace AshvarKradel::Player {

// An item that is fixed on a card.
struct ItemInSlot {
  int32_t ItemId = 0;  // of the player's own item
  int32_t SlotId = 0;

  bool operator==(const ItemInSlot&) const = default;
  void Read(const engine::ValueTable& table) { ReadFields(table, {{"id", ItemId}, {"slot", SlotId}}); }
};

}  // namespace AshvarKradel::Player

namespace AshvarKradel::Contents {

// A card that a player owns, as servers send it.
struct PlayerCardData {
  int32_t Id = 0;  // of this copy
  int32_t PlayerId = 0;
  int32_t CardId = 0;  // in the catalogue
  bool Active = false;
  int32_t Xp = 0;
  int32_t Seal = 0;  // a SealState
  int32_t Position = 0;
  bool NewStat = false;  // new to the player
  int32_t BonusDicesCount = 0;
  std::vector<Player::ItemInSlot> EquippedItems;

  void Read(const engine::ValueTable& table);
};
using PlayerCardDatas = engine::OrderedMap<int32_t, PlayerCardData>;  // by the ids of the copies

}  // namespace AshvarKradel::Contents

namespace AshvarKradel::Player {

// A card that the player owns.
struct PlayerCard {
  int32_t Id = 0;  // of this copy
  int32_t PlayerId = 0;
  int32_t CardId = 0;  // in the catalogue
  int32_t Xp = 0;
  int32_t Seal = 0;  // a SealState
  int32_t Position = 0;
  bool NewStat = false;
  int32_t BonusDicesCount = 0;
  std::vector<ItemInSlot> ItemsReferences;

  bool operator==(const PlayerCard&) const = default;
  PlayerCard() = default;
  explicit PlayerCard(const Contents::PlayerCardData& data);
};

}  // namespace AshvarKradel::Player
