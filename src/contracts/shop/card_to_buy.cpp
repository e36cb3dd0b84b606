/*
 * Stores the card in the scene's parameter before asking for the scene, so that it is there when
 * the scene opens.
 */
#include "contracts/shop/card_to_buy.hpp"

#include "contracts/shop/scenes.hpp"
#include "system/screens/show.hpp"

namespace zolvek::ui::popup::BigCard {

void OfferCard(std::shared_ptr<BigCardInfo> infos) {
  Parameter<BigCardWithBuyButtonSceneParameter>().Infos = std::move(infos);
  ShowScene(::zolvek::controller::BuyCardScene());
}

}  // namespace zolvek::ui::popup::BigCard
