#include "ui/cards/views/card_builders.hpp"

#include "ui/cards/catalogue/card_infos_retriever.hpp"

namespace zolvek::ui::card {

CardBuilder& CardBuilder::AddDatas(std::shared_ptr<CardInfo> card) {
  if (card) _card = std::move(card);
  return *this;
}

CardBuilder& CardBuilder::RemoveExtraDices() {
  _card->FightAmountInfo.ExtraDiceAmount = 0;
  return *this;
}

CardBuilder& CardBuilder::RemoveSeal() {
  _card->SealState = SealState::BASIC;
  return *this;
}

CardBuilder& CardBuilder::RemoveAlterations() {
  _card->Alterations.clear();
  return *this;
}

CardBuilder& CardBuilder::RemoveItems() {
  _card->Items.clear();
  return *this;
}

TinyCardBuilder::TinyCardBuilder(const TinyCardInfo& card) {
  AddId(card.Id, card.PlayerCardId).AddFightAmount(card.FightAmount).AddExtraDiceState(card.ExtraDices);
  _card.SealState = card.SealState;
  _card.Agregats = card.Agregats;
}

TinyCardBuilder& TinyCardBuilder::AddId(std::string id, std::string playerCardId) {
  _card.Id = std::move(id);
  _card.PlayerCardId = std::move(playerCardId);
  return *this;
}

TinyCardBuilder& TinyCardBuilder::AddFightAmount(int32_t fightAmount) {
  _card.FightAmountInfo.AmountAttack = _card.FightAmountInfo.BasicAmountAttack = fightAmount;
  return *this;
}

TinyCardBuilder& TinyCardBuilder::AddExtraDiceState(int32_t extraDices) {
  _card.FightAmountInfo.ExtraDiceAmount = extraDices;
  return *this;
}

TinyCardBuilder& TinyCardBuilder::AddActionOnClick(engine::Callback<> action) {
  _card.ActionOnClick = std::move(action);
  return *this;
}

TinyCardVisual* TinyCardBuilder::Build(CardTemplate<TinyCardVisual> make, Parent parent) const {
  return BuildCardView(make, parent, std::make_shared<CardInfoBase>(_card));
}

void CardAdapterBase::RemoveCard() {
  for (engine::SceneObject* child : _parentOfCard->Children()) engine::Destroy(child);
}

void CardAdapterBase::Close() {
  RemoveCard();
  AdaptaterBase::Close();
}

void CardAdapter::Adapt() {
  RemoveCard();
  cardRetriever::GenericCardBuilder::Instance()->CardBuilder(_cardId).Build(_template, _parentOfCard.get());
}

void TinyCardAdapter::Adapt() {
  RemoveCard();
  cardRetriever::GenericCardBuilder::Instance()->TinyCardBuilder(_cardId).Build(_template,
                                                                                _parentOfCard.get());
}

}  // namespace zolvek::ui::card

namespace zolvek::ui::cardRetriever {

bool GenericCardBuilder::IsIdExisting(const std::string& id) const {
  return CardInfosRetriever::Instance()->IsIdExisting(id);
}

card::CardBuilder GenericCardBuilder::CardBuilder(const std::string& id) const {
  return card::CardBuilder().AddDatas(CardInfosRetriever::Instance()->GetCardInfoClone(id));
}

card::CardBuilder GenericCardBuilder::PlayerCardBuilder(const std::string& playerCardId) const {
  return card::CardBuilder().AddDatas(
      CardInfosRetriever::Instance()->GetCardInfoStructByPlayerCardId(playerCardId));
}

card::TinyCardBuilder GenericCardBuilder::TinyCardBuilder(const std::string& id) const {
  return card::TinyCardBuilder(CardInfosRetriever::Instance()->GetTinyCardInfoStruct(id));
}

card::TinyCardBuilder GenericCardBuilder::TinyPlayerCardBuilder(const std::string& playerCardId) const {
  return card::TinyCardBuilder(CardInfosRetriever::Instance()->GetTinyPlayerCardInfoStruct(playerCardId));
}

}  // namespace zolvek::ui::cardRetriever
