#pragma once
#include <memory>
#include <vector>

#include "engine/base/color.hpp"
#include "engine/names.hpp"
#include "engine/object/asset.hpp"

namespace zolvek::ui::datas {

// The picture and the colour of each kind of buff.
class BuffSettings : public engine::Asset {
 public:
  enum class BuffType { NOTHING = 0, BONUS = 1, MALUS = 2, HEAL = 3, SHIELD = 4 };

  static BuffSettings& Shared();
  BuffSettings();
  std::shared_ptr<engine::Sprite> GetBuffImage(BuffType type) const;  // null for NOTHING
  engine::Color GetBuffColor(BuffType type) const;

  // One for each kind but NOTHING, in their order.
  std::vector<std::shared_ptr<engine::Sprite>> BuffImage;
  std::vector<engine::Color> ColorBuff;
};

}  // namespace zolvek::ui::datas
