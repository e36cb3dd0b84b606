#include "ui/shared/cards/card_list_base.hpp"

#include <algorithm>

#include "ui/cards/catalogue/card_infos_retriever.hpp"

namespace zolvek::ui::collection::card {

cardRetriever::CardInfosRetriever* CardListBase::GetRetriever() {
  return cardRetriever::CardInfosRetriever::Instance();
}

bool CardListBase::IsIdExisting(const std::string& cardId) {
  return GetRetriever() && GetRetriever()->IsIdExisting(cardId);
}

int32_t CardListBase::CountNumberOfIdCorrect(const CardIds& cardsId) {
  return int32_t(std::ranges::count_if(cardsId, IsIdExisting));
}

void CardProfilListBase::AddCells(int count, float gap) {
  for (int i = 0; i < count; ++i) {
    CardProfil* cell = MakeCardProfil(this, {});
    float from = float(i) / float(count), to = float(i + 1) / float(count);
    cell->Owner()->SetName("card " + std::to_string(i + 1));
    cell->Owner()->SetAnchors({from, 0}, {to, 1});
    cell->Owner()->SetOffsets({gap * from, 0}, {gap * (to - 1), 0});
    _deckDisplayers.emplace_back(cell);
  }
}

void CardProfilListBase::Build(const CardIds& cardsId) {
  CardListBase::Build(cardsId);
  SetupCards(RetrieveCardInfos(cardsId));
  FillDisplayers();
}

void CardProfilListBase::Build(const DeckCards& cards) {
  _cardsId.clear();
  for (auto& card : cards) _cardsId.push_back(std::to_string(card.Id));
  SetupCards(RetrieveCardInfos(cards));
  FillDisplayers();
}

CardProfilListBase::Cards CardProfilListBase::RetrieveCardInfos(const CardIds& cardsId) {
  Cards known;
  for (const std::string& id : cardsId)
    if (IsIdExisting(id)) known.push_back(GetRetriever()->GetCardInfoClone(id));
  return known;
}

CardProfilListBase::Cards CardProfilListBase::RetrieveCardInfos(const DeckCards& cards) {
  Cards known;
  for (auto& card : cards) {
    std::string id = std::to_string(card.Id);
    if (!IsIdExisting(id)) continue;
    auto& info = known.emplace_back(GetRetriever()->GetCardInfoClone(id));
    info->SealState = card.Seal;
    info->FightAmountInfo.ExtraDiceAmount = card.ExtraDices;
  }
  return known;
}

void CardProfilListBase::FillDisplayers() {
  for (size_t i = 0; i < _deckDisplayers.size(); ++i) {
    CardBase& cell = *_deckDisplayers[i];
    if (i >= _cards.size()) {
      cell.SetToDefault();
      continue;
    }
    cell.Build(_cards[i], {this, &CardProfilListBase::Selected});
    cell.ShowCard();
    cell.UpdateCardNewBanner(false);
  }
}

}  // namespace zolvek::ui::collection::card
