#pragma once
#include <map>
#include <vector>

#include "engine/base/value.hpp"

namespace server::referee {

using Dice = std::vector<int32_t>;  // faces: 0 red, 1 blue, 2 yellow, 3 black
constexpr int32_t kFaces = 4, kBlack = 3;

// What skills do and what cards carry, by the catalogue's ids. Carried, an assault adds to the sword.
enum Effect : int32_t {
  kAssault = 1,
  kShield = 2,
  kCunning = 3,
  kHealing = 4,
  kVenom = 5,
  kDodge = 6,
  kThorns = 7,
  kRage = 8,
  kStench = 9,
  kStrength = 10,
  kResilience = 11,
  kHunt = 12,
};

struct Skill {
  int32_t effect = 0, value = 0;
  Dice dice;            // one set
  int32_t against = 0;  // the race that is hunted

  int32_t Firings(const Dice& thrown) const;  // once for each full set
};

struct Item {
  enum class Kind { Weapon, Armour, Cloak, Die, Quill };
  Kind kind = Kind::Weapon;
  int32_t id = 0;  // among its owner's items
  int32_t slot = 0, power = 0;

  bool ServesTheAttacker() const { return kind == Kind::Weapon || kind == Kind::Die; }
  int32_t Points() const { return (power + 2) / 3; }
};

struct Card {
  int32_t id = 0;       // in the match
  int32_t listing = 0;  // in the catalogue
  int32_t guild = 0, race = 0;
  int32_t strength = 0, seal = 0, bonusDice = 0;
  std::vector<Skill> skills;
  std::vector<Item> items;                 // by slot
  std::map<int32_t, int32_t> alterations;  // from the effect to its amount
  engine::Value looks;                     // a table: what clients are told of it that no match changes

  int32_t round = 0;  // in which it has fought; 0 while it waits
  int32_t damageTaken = 0, damageDealt = 0, healing = 0;

  int32_t Carried(int32_t effect) const;
  bool Beats(const Card& other) const;    // by its guild
  int32_t Worth(const Dice& dice) const;  // what its skills and its sword make of them
  engine::Value Record() const;           // for clients
};

int32_t CountBlack(const Dice& dice);
// What so many black dice add to a sword: four or more make it critical.
bool IsCritical(int32_t black);
int32_t SwordBonus(int32_t black);

}  // namespace server::referee
