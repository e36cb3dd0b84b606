#include "modes/history/carousel/past_game_slots.hpp"

#include "modes/history/carousel/past_game_carousel_ui_controller.hpp"
#include "skin/controls/button.hpp"
#include "skin/type.hpp"
#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/buffs/buff_info_retriever.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/cards/views/full_cards.hpp"
#include "ui/shared/cards/tiny_card_icon.hpp"

namespace zolvek::ui::pastGameCarousel {

// The catalogue knows the local player's copy, whose gear may not have been in that match.
void DisplayerPastGameSlotsList::Replenish(const CarouselEntry& infos) {
  auto card = cardRetriever::CardInfosRetriever::Instance()->GetCardInfoClone(infos->CardId);
  if (!card) return HideDisplayer();
  _infos = infos;
  Owner()->SetName("card " + infos->CardId);
  card->MakeBare();
  card->FightAmountInfo.ExtraDiceAmount = infos->ExtraDice;
  _card->Build(card);
  _card->ChangeCardSealWithoutAnimation(
      infos->Seal, buffRetriever::BuffInfoRetriever::Instance()->GetBonusOfSeal(infos->Seal));
  _card->SetupEvent({this, [this](const std::string&, bool) { OpenBigCardWithNoBuyButton(); }});
  ShowNemesis();
  ReplenishBuyButton();
  _controller->LoadNemesis(infos->CardId, {this, &DisplayerPastGameSlotsList::ShowNemesis});
}

void DisplayerPastGameSlotsList::SetInMiddle(bool isInMiddle) {
  _beneath->SetActive(isInMiddle);
  if (isInMiddle) Owner()->SetAsLastSibling();
}

void DisplayerPastGameSlotsList::ShowNemesis() {
  _nemesisIcon->HideIcon();
  if (auto nemesis = _infos->Nemesis)
    _nemesisIcon->SetupTinyCard(
        *nemesis, {this, [this, nemesis] { _controller->OpenBigCardWithBuyButton(nemesis->CardInfo); }});
  _nemesis->SetActive(_nemesisIcon->Owner()->IsActive());
}

void DisplayerPastGameSlotsList::ReplenishBuyButton() {
  bool hasHighest = _infos->IsCardOwned && _card->CardInfo()->Level == MAX_LEVEL_CARD;
  _buyButton->SetActive(!hasHighest && _infos->CardPrice >= 0);
  _price->ChangeDynamicKeyAndLoad("_LEVEL_3", "Niveau 3 : {0} [vorn]", {std::to_string(_infos->CardPrice)});
}

void DisplayerPastGameSlotsList::Buy() {
  system::sounds::PlayClick();
  _controller->BuyBooster(*_infos, _card->CardInfo()->CardName);
}

void DisplayerPastGameSlotsList::OpenBigCardWithNoBuyButton() {
  auto zoomed = std::make_shared<popup::BigCard::DefinedBigCardInfo>(_infos->CardId, false);
  zoomed->Seal = _infos->Seal;
  zoomed->AdditionalDicesCount = _card->GetExtraDices();
  _controller->OpenBigCardWithoutBuyButton(zoomed);
}

DisplayerPastGameSlotsList* BuildCarouselCard(
    engine::Parent row, ::zolvek::controller::PastGameCarouselUIController* controller) {
  auto* displayer = engine::Make<DisplayerPastGameSlotsList>(row, {0, 0, 640, 896});
  displayer->_controller = controller;
  displayer->_card = card::MakeBigCard(displayer);
  engine::SceneObject* beneath = engine::Group(displayer, {0, 944, 0, 340});
  displayer->_beneath = beneath;

  engine::Shape* nemesis = skin::Surface(beneath, {0, 0, 0, 160}, look::Row);
  displayer->_nemesis = nemesis->Owner();
  skin::Label(nemesis, {40, 0, -180, 0}, type::Name, {"_DETAIL_NEMESIS", "Némésis"});
  displayer->_nemesisIcon = collection::card::overview::MakeTinyCardIcon(nemesis, {488, 20, 120, 120});
  displayer->_nemesisIcon->Owner()->SetName("nemesis");

  skin::PushButton buy = skin::MakeButton(beneath, {0, 192, 0, 140}, skin::Kind::Brass);
  buy->_clicked.Add(displayer, &DisplayerPastGameSlotsList::Buy);
  buy->Owner()->SetName("buy");
  displayer->_buyButton = buy->Owner();
  displayer->_price = DynamicText(buy.text);
  return displayer;
}

}  // namespace zolvek::ui::pastGameCarousel
