#pragma once
#include <string>

#include "skin/cards/dice.hpp"

namespace zolvek::app {

// What to tell the local server as "rig", so that each side throws one face only. With the computer's usual
// cards, black beats yellow, and equal cards with equal faces draw.
inline std::string OneSidedMatch(dice::Face own, dice::Face foe,
                                 const std::string& foeDeck = "[201, 201, 201, 201, 201]") {
  auto throws = [](dice::Face face) {
    std::string faces = std::to_string(int(face));
    for (int die = 1; die < 60; ++die) faces += "," + std::to_string(int(face));
    return "[" + faces + "]";
  };
  return R"({"seed": 1, "attacks": true, "foe_deck": )" + foeDeck + R"(, "dice": )" + throws(own) +
         R"(, "foe_dice": )" + throws(foe) + "}";
}

}  // namespace zolvek::app
