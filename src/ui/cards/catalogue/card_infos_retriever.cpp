#include "ui/cards/catalogue/card_infos_retriever.hpp"

#include <algorithm>

namespace zolvek::ui::cardRetriever {

CardInfosRetriever::~CardInfosRetriever() = default;

CardInfosRetriever& CardInfosRetriever::SetCardInfos(CardRows cardInfos) {
  _cardInfos = std::move(cardInfos);
  Index();
  OnRetrieverChange();
  return *this;
}

CardInfosRetriever& CardInfosRetriever::AddCardInfos(const CardRows& cardInfos) {
  auto firstAdded = std::ssize(_cardInfos);
  for (const CardRow& row : cardInfos) {
    auto known = std::ranges::find(_cardInfos, row->PlayerCardId, &cardRetriever::CardInfos::PlayerCardId);
    if (known != _cardInfos.end())
      *known = row;
    else
      _cardInfos.insert(_cardInfos.begin() + firstAdded, row);
  }
  Index();
  return *this;
}

void CardInfosRetriever::Index() {
  _byCardId.clear();
  _byPlayerCardId.clear();
  for (const CardRow& row : _cardInfos) {
    _byCardId.try_emplace(row->CardId, row);
    if (!row->PlayerCardId.empty()) _byPlayerCardId.try_emplace(row->PlayerCardId, row);
  }
}

// ---- rows

static CardRow RowIn(const std::unordered_map<std::string, CardRow>& rows, const std::string& id) {
  auto found = rows.find(id);
  return found == rows.end() ? nullptr : found->second;
}

CardRow CardInfosRetriever::GetCardInfos(const std::string& id) const {
  return RowIn(_byCardId, id);
}

CardRow CardInfosRetriever::GetCardInfosByPlayerCardId(const std::string& playerCardId) const {
  return RowIn(_byPlayerCardId, playerCardId);
}

bool CardInfosRetriever::IsPlayerCardIdExisting(const std::string& playerCardId) const {
  return _byPlayerCardId.contains(playerCardId);
}

CardRows CardInfosRetriever::GetCardInfosByGroup(int32_t groupId) const {
  CardRows group;
  for (const CardRow& row : _cardInfos)
    if (row->GroupId == groupId) group.push_back(row);
  std::ranges::stable_sort(group, {}, &cardRetriever::CardInfos::Level);
  return group;
}

CardTypes CardInfosRetriever::GetCardTpe(const std::string& id) const {
  CardRow row = GetCardInfos(id);
  return row ? row->ReturnType() : CardTypes::NORMAL;
}

std::string CardInfosRetriever::GetPlayerCardIdByCardId(const std::string& cardId) const {
  CardRow row = GetCardInfos(cardId);
  return row ? row->PlayerCardId : "";
}

bool CardInfosRetriever::DoesPlayerOwnsCard(const std::string& cardId) const {
  CardRow row = GetCardInfos(cardId);
  return row && row->IsCardOwned;
}

bool CardInfosRetriever::DoesPlayerOwnsCardOrLeveledUpCard(const std::string& cardId) const {
  CardRow row = GetCardInfos(cardId);
  return row && std::ranges::any_of(_cardInfos, [&](const CardRow& other) {
           return other->GroupId == row->GroupId && other->Level >= row->Level && other->IsCardOwned;
         });
}

// ---- copies

static std::shared_ptr<card::CardInfo> ViewModelOf(const CardRow& row) {
  if (!row) return nullptr;
  auto card = std::make_shared<card::CardInfo>();
  card->Id = row->CardId;
  card->PlayerCardId = row->PlayerCardId;
  card->Level = row->Level;
  card->Version = row->Version;
  card->SealState = row->SealState;
  card->Agregats = row->Agregats;
  card->FightAmountInfo = {row->AmountAttack, row->BasicAmountAttack, row->NumberOfExtraDice};
  card->CardName = row->CardName;
  card->ShowAcquiredSeal = row->ShowAcquiredSeal;
  card->Xp = row->Xp;
  card->Skills = row->Skills;
  card->Alterations = row->Alterations;
  card->Items = row->Items;
  card->ShowBigDescription = row->ShowBigDescription;
  card->CanOpenBigDescription = row->CanOpenBigDescription;
  return card;
}

std::shared_ptr<card::CardInfo> CardInfosRetriever::GetCardInfoClone(const std::string& id) const {
  return ViewModelOf(GetCardInfos(id));
}

std::shared_ptr<card::CardInfo> CardInfosRetriever::GetCardInfoStructByPlayerCardId(
    const std::string& playerCardId) const {
  return ViewModelOf(GetCardInfosByPlayerCardId(playerCardId));
}

card::CardProfilInfo CardInfosRetriever::GetCardProfilInfoStruct(const std::string& id) const {
  CardRow row = GetCardInfos(id);
  if (!row) return {};
  return {row->CardId, row->Level, row->IsCardNew, row->IsCardOwned, row->NumberOfExtraDice, row->Agregats};
}

card::CardCollectionInfo CardInfosRetriever::GetCardCollectionInfoStruct(const std::string& id) const {
  CardRow row = GetCardInfos(id);
  return {GetCardProfilInfoStruct(id), row && row->IsCardInDeck};
}

card::CardLeagueInfo CardInfosRetriever::GetCardLeagueInfoStruct(const std::string& id) const {
  CardRow row = GetCardInfos(id);
  if (!row) return {};
  for (const CardRow& level : GetCardInfosByGroup(row->GroupId))
    if (level->IsCardOwned) row = level;
  return {row->CardId, row->IsCardLocked, row->IsCardOwned, row->Version};
}

static card::TinyCardInfo TinyOf(const CardRow& row, const std::string& playerCardId) {
  if (!row) return {};
  return {row->CardId,    playerCardId, row->AmountAttack, row->NumberOfExtraDice,
          row->SealState, row->Agregats};
}

card::TinyCardInfo CardInfosRetriever::GetTinyCardInfoStruct(const std::string& id) const {
  return TinyOf(GetCardInfos(id), "");
}

card::TinyCardInfo CardInfosRetriever::GetTinyPlayerCardInfoStruct(const std::string& playerCardId) const {
  return TinyOf(GetCardInfosByPlayerCardId(playerCardId), playerCardId);
}

}  // namespace zolvek::ui::cardRetriever
