#include "ui/shared/cards/card_base.hpp"

#include "engine/controls/button.hpp"

namespace zolvek::ui::collection::card {

void CardBase::Build(std::shared_ptr<ui::card::CardInfo> cardInfo,
                     engine::Callback<const std::string&> clickOnCard) {
  ClickOnCard.Remove(std::exchange(_listener, clickOnCard));
  ClickOnCard.Add(std::move(clickOnCard));
  _cardInfo = std::move(cardInfo);
  SetupCard();
}

void CardBase::SetupCard() {
  CardId = _cardInfo->Id;
  Level = _cardInfo->Level;
  ExtraDice = _cardInfo->FightAmountInfo.ExtraDiceAmount;
  AgregatsStruct = _cardInfo->Agregats;
  UpdateCard();
}

void CardBase::SetToDefault() {
  CardId.clear();
  _face->ShowEmpty();
}

void CardBase::UpdateExtraDiceSprite(int32_t extraDice) {
  ExtraDice = extraDice;
  TryToShowExtraDice();
}

void CardBase::UpdateCardNewBanner(bool isNew) {
  IsNew = isNew;
  _face->SetNew(isNew);
  TryToShowExtraDice();
}

void CardProfil::UpdateCardSprite() {
  _face->Show(*_cardInfo);
  UpdateCardNewBanner(IsNew);
}

void CardProfil::Selected() {
  if (!CardId.empty()) ClickOnCardById(CardId);
}

CardProfil* MakeCardProfil(engine::Parent parent, const engine::Place& place) {
  ui::card::SmallCard* face = ui::card::MakeSmallCard(parent, place);
  auto* cell = engine::Add<CardProfil>(face);
  cell->_face = face;
  engine::Add<engine::Button>(cell)->_clicked.Add(cell, &CardProfil::Selected);
  return cell;
}

}  // namespace zolvek::ui::collection::card
