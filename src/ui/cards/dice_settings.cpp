#include "ui/cards/dice_settings.hpp"

#include "skin/cards/dice.hpp"
#include "skin/sprites/sprites.hpp"

namespace zolvek::ui::datas {

std::shared_ptr<engine::Sprite> DiceSettings::GetDice(fight::DiceInfo::DiceType dice) const {
  return sprites::Die(::dice::Face(int(dice) - 1));
}

}  // namespace zolvek::ui::datas
