#pragma once
#include <cstdint>

namespace AshvarKradel {

// The "status" of what a booster, a chest or a gift has brought.
enum BoosterStatus : int32_t {
  BOOSTER_STATUS_NEW = 0,                 // a card of a character whom the player hasn't got
  BOOSTER_STATUS_UPGRADABLE = 1,          // a card of a higher level than theirs
  BOOSTER_STATUS_OWNED = 2,               // a card that they have
  BOOSTER_STATUS_XP_UPGRADABLE = 3,       // the last experience that their card needs for its next level
  BOOSTER_STATUS_AUCUNE_CARTE_DISPO = 4,  // nothing is left to win
  BOOSTER_STATUS_CADRE = 5,               // fragments of a seal
  BOOSTER_STATUS_CASH = 6,                // soft currency
  BOOSTER_STATUS_COINS = 7,               // hard currency
  BOOSTER_STATUS_KEYS = 8,                // the client shows none
  BOOSTER_STATUS_MULTIPLE = 9,            // several at once
  BOOSTER_STATUS_EFFECT = 10,             // the dice saver
  BOOSTER_STATUS_NO_BUY_LEFT = 11,        // it can't be bought now
  BOOSTER_STATUS_BONUS_DIE = 12,
  BOOSTER_STATUS_ITEM = 13,
};

}  // namespace AshvarKradel
