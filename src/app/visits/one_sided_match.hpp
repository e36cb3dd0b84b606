#pragma once
#include <string>

#include "skin/cards/dice.hpp"

namespace zolvek::app {

// What to tell the local server as "rig", so that each side throws one face only. The computer's cards are
// all number 201: black beats yellow with them, and equal cards with equal faces draw.
inline std::string OneSidedMatch(dice::Face own, dice::Face foe) {
  auto throws = [](dice::Face face) {
    std::string faces = std::to_string(int(face));
    for (int die = 1; die < 60; ++die) faces += "," + std::to_string(int(face));
    return "[" + faces + "]";
  };
  return R"({"seed": 1, "attacks": true, "foe_deck": [201, 201, 201, 201, 201], "dice": )" + throws(own) +
         R"(, "foe_dice": )" + throws(foe) + "}";
}

}  // namespace zolvek::app
