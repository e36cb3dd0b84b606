#pragma once
#include "networking/http/fields.hpp"

namespace AshvarKradel {

// What a card is framed with.
enum class SealState : int32_t {
  NONE = -1,
  BASIC = 0,
  MYTHICAL = 1,
  STENCH = 2,
  STRENGTH = 3,
  DMG = 4,
  SHIELD = 5,
  RESILIENCE = 6,
  DODGE = 7,
  THORN = 8,
  RAGE = 9,
};

}  // namespace AshvarKradel

namespace AshvarKradel::Player {

// What the player has of one seal.
struct SealStock {
  int32_t PiecesAmount = 0;
  int32_t PiecesNeededToCreateOneSeal = 0;
  int32_t NumberOfSealsAvailableToApply = 0;
};

// The same, as servers send it.
struct SealStockData {
  SealState Seal = SealState::NONE;
  int32_t NumberOfSealAvailableToApply = 0;
  int32_t PiecesAmount = 0;
  int32_t PiecesCountNeededToApplyOneSeal = 0;

  void Read(const engine::ValueTable& table) {  // the seal itself is the key under which the table stands
    ReadFields(table, {{"nb", NumberOfSealAvailableToApply},
                       {"fragments", PiecesAmount},
                       {"fragmentsLimite", PiecesCountNeededToApplyOneSeal}});
    if (!table.Has("fragments")) PiecesAmount = 0;
  }
};

}  // namespace AshvarKradel::Player
