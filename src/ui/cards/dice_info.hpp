#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/object/component.hpp"

namespace zolvek::ui::fight {

// One die of a player.
struct DiceInfo {
  enum class DiceType { EMPTY = 0, RED = 1, BLUE = 2, YELLOW = 3, BLACK = 4 };

  int32_t Index = 0;  // among the player's dice
  DiceType Dice = DiceType::EMPTY;
  bool IsSelected = false;                 // it is kept
  bool IsLocked = false;                   // it can't be changed any more
  engine::Ref<engine::Component> DiceRef;  // the widget that shows it

  DiceInfo() = default;
  DiceInfo(int32_t index, DiceType face, bool selected, bool locked)
      : Index(index), Dice(face), IsSelected(selected), IsLocked(locked) {}
  void SetRef(engine::Component* dice) { DiceRef = dice; }
};

// Servers number the faces from 0 to 3; these two leave other values out.
std::string EncodeDices(const std::vector<int32_t>& faces);  // "[ROUGE][BLEU]", for a text
std::vector<DiceInfo::DiceType> EncodeDicesType(const std::vector<int32_t>& faces);

}  // namespace zolvek::ui::fight
