#include "shop/card_offer/big_card_with_buy_button.hpp"

#include <algorithm>

#include "contracts/shop/card_to_buy.hpp"
#include "contracts/shop/scenes.hpp"
#include "contracts/shop/services/i_shop_service.hpp"
#include "skin/controls/button.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"

namespace zolvek::ui::popup::BigCard {

void BigCardWithBuyButton::Build(std::shared_ptr<BigCardInfo> infos) {
  BigCard::Build(std::move(infos));
  _buyButton->SetActive(false);
  if (!_cardInfos) return;
  auto* catalogue = cardRetriever::CardInfosRetriever::Instance();
  auto levels = catalogue->GetCardInfosByGroup(catalogue->GetCardInfos(_cardInfos->Id)->GroupId);
  auto highest = std::ranges::find_if(levels, [](auto& row) { return row->Level == MAX_CARD_LEVEL; });
  auto owned = std::ranges::find_if(levels, [](auto& row) { return row->IsCardOwned; });
  if (highest == levels.end() || owned == highest) return;
  int32_t price =
      system::Get<AshvarKradel::Shop::IShopService>()->GetPriceForLevel3CardFromCardId((*highest)->CardId);
  if (price < 0) return;
  _offer = {(*highest)->CardId, _cardInfos->CardName, owned != levels.end()};
  _buyButton->SetActive(true);
  _buyTextParser->ChangeDynamicKeyAndLoad("_LEVEL_3", "Niveau 3 : {0} [vorn]", {std::to_string(price)});
}

namespace WithBuyButton {

void ControllerBigCardWithBuyButton::BuildUi() {
  View().Build(Parameter<BigCardWithBuyButtonSceneParameter>().Infos);
}

void ControllerBigCardWithBuyButton::OpenPopupBuyBooster() {
  system::sounds::PlayClick();
  AskToBuyLevel3(this, View().Offer(), {this, &ControllerBigCardWithBuyButton::OnBought});
}

void ControllerBigCardWithBuyButton::OnBought(const std::string& cardId) {
  BuildUi();
  ProposeSeal(cardId);
}

void BuildBuyCardScene(engine::SceneBuilder& scene) {
  auto [controller, view, body, frame] =
      AddPopup<ControllerBigCardWithBuyButton>(scene, ::zolvek::controller::BuyCardScene());
  view->AddCard(body);
  skin::PushButton buy = skin::MakeButton(body, {150, 1690, 780, 140, engine::Bottom}, skin::Kind::Brass);
  buy->Owner()->SetName("price");
  buy->_clicked.Add(controller, &ControllerBigCardWithBuyButton::OpenPopupBuyBooster);
  view->_buyButton = buy->Owner();
  view->_buyTextParser = DynamicText(buy.text);
}

}  // namespace WithBuyButton
}  // namespace zolvek::ui::popup::BigCard
