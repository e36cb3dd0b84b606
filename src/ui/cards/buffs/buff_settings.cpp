/*
 * Holds a picture and a colour for each real kind of buff, filled once on construction and shared
 * through the asset library.
 */
#include "ui/cards/buffs/buff_settings.hpp"

#include "skin/cards/card_sprites.hpp"

namespace zolvek::ui::datas {

BuffSettings& BuffSettings::Shared() {
  return engine::AssetLibrary::Current().Shared<BuffSettings>();
}

BuffSettings::BuffSettings() {
  using enum sprites::Buff;
  // The order must follow BuffType, as the getters use the type less one as index: BONUS, 1, reads
  // entry 0 and SHIELD, 4, entry 3.
  for (sprites::Buff buff : {Bonus, Malus, Heal, Shield}) {
    BuffImage.push_back(sprites::BuffEmblem(buff));
    ColorBuff.push_back(sprites::BuffColor(buff));
  }
}

std::shared_ptr<engine::Sprite> BuffSettings::GetBuffImage(BuffType type) const {
  return type == BuffType::NOTHING ? nullptr : BuffImage.at(size_t(type) - 1);
}

engine::Color BuffSettings::GetBuffColor(BuffType type) const {
  // NOTHING has no entry and gets a fixed colour. A type beyond the list makes at throw.
  return type == BuffType::NOTHING ? engine::Color{0, 1, 0, 1} : ColorBuff.at(size_t(type) - 1);
}

}  // namespace zolvek::ui::datas
