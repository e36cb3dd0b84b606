#pragma once
#include <memory>

#include "engine/names.hpp"
#include "engine/object/asset.hpp"
#include "ui/cards/dice_info.hpp"

namespace zolvek::ui::datas {

class DiceSettings : public engine::Asset {
 public:
  std::shared_ptr<engine::Sprite> GetDice(fight::DiceInfo::DiceType dice) const;  // EMPTY: a rolling one
};

}  // namespace zolvek::ui::datas
