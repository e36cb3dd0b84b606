#include "ui/cards/dice_info.hpp"

namespace zolvek::ui::fight {

static constexpr const char* kDiceWords[] = {"[ROUGE]", "[BLEU]", "[JAUNE]", "[NOIR]"};

static bool IsFace(int32_t value) {
  return value >= 0 && value < std::ssize(kDiceWords);
}

std::string EncodeDices(const std::vector<int32_t>& faces) {
  std::string text;
  for (int32_t face : faces)
    if (IsFace(face)) text += kDiceWords[face];
  return text;
}

std::vector<DiceInfo::DiceType> EncodeDicesType(const std::vector<int32_t>& faces) {
  std::vector<DiceInfo::DiceType> types;
  types.reserve(faces.size());
  for (int32_t face : faces)
    if (IsFace(face)) types.push_back(DiceInfo::DiceType(face + 1));
  return types;
}

}  // namespace zolvek::ui::fight
