#pragma once
#include "networking/agreed/booster_status.hpp"
#include "server/world/world.hpp"

namespace server {

// A card that a player has won, beside what they have of the same character: they keep one copy of each,
// which rises through the levels.
class WonCard {
 public:
  enum class Is {
    New = AshvarKradel::BOOSTER_STATUS_NEW,
    Higher = AshvarKradel::BOOSTER_STATUS_UPGRADABLE,
    Owned = AshvarKradel::BOOSTER_STATUS_OWNED,
    LastExperience = AshvarKradel::BOOSTER_STATUS_XP_UPGRADABLE,
  };

  WonCard(const World& world, ValueTable& player, int32_t cardId);
  Is Status() const;
  ValueTable Describe() const;
  bool GivesExperience() const;
  int32_t IdInCollection() const { return _owned ? OwnedId() : _id; }

  void Keep();        // what is of no use to keep is sold
  int32_t Convert();  // gives the experience of the player's copy

 private:
  int32_t OwnedId() const { return (*_owned)["id_carte"].AsInt(); }
  bool IsOwnedAtHighestLevel() const;
  int32_t SellPrice() const;

  const World& _world;
  ValueTable& _player;
  int32_t _id;
  ValueTable* _owned;
};

}  // namespace server
