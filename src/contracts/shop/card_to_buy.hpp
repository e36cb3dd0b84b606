#pragma once
#include "system/screens/controllers/scene_controller.hpp"
#include "ui/cards/big_card_info.hpp"

namespace zolvek::ui::popup::BigCard {

struct InfoBigCardWithBuyButton : BigCardInfo {
  using BigCardInfo::BigCardInfo;
};

struct BigCardWithBuyButtonSceneParameter : controller::ServerSceneParameter {
  std::shared_ptr<BigCardInfo> Infos;  // of any kind
};

// Shows the card zoomed, and offers its highest level where that is for sale.
void OfferCard(std::shared_ptr<BigCardInfo> infos);

}  // namespace zolvek::ui::popup::BigCard
