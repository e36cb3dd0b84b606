#pragma once
#include <unordered_map>

#include "extension/utils/singletons.hpp"
#include "ui/cards/catalogue/card_infos.hpp"

namespace zolvek::ui::cardRetriever {

// The catalogue that every screen reads its cards from: all cards of the game in the menu, the ten of the
// match in a fight. Its rows are replaced whenever it is set, so screens keep ids and not rows.
// An id without a row gives null, false or an empty record.
class CardInfosRetriever : public utils::SingletonMono<CardInfosRetriever> {
 public:
  engine::Event<> OnRetrieverChange;  // the whole catalogue was replaced

  ~CardInfosRetriever() override;
  const CardRows& CardInfos() const { return _cardInfos; }
  CardInfosRetriever& SetCardInfos(CardRows cardInfos);
  // Each takes the place of the row of its player card id; the others follow, the last one first.
  CardInfosRetriever& AddCardInfos(const CardRows& cardInfos);

  // ---- rows. Of several with one card id, the first.
  bool IsIdExisting(const std::string& cardId) const { return bool(GetCardInfos(cardId)); }
  bool IsPlayerCardIdExisting(const std::string& playerCardId) const;
  CardRow GetCardInfos(const std::string& id) const;
  CardRow GetCardInfosByPlayerCardId(const std::string& playerCardId) const;
  CardRows GetCardInfosByGroup(int32_t groupId) const;  // the lowest level first
  CardTypes GetCardTpe(const std::string& id) const;
  std::string GetPlayerCardIdByCardId(const std::string& cardId) const;
  bool DoesPlayerOwnsCard(const std::string& cardId) const;
  bool DoesPlayerOwnsCardOrLeveledUpCard(const std::string& cardId) const;

  // ---- copies, for views
  std::shared_ptr<card::CardInfo> GetCardInfoClone(const std::string& id) const;
  std::shared_ptr<card::CardInfo> GetCardInfoStructByPlayerCardId(const std::string& playerCardId) const;
  card::CardProfilInfo GetCardProfilInfoStruct(const std::string& id) const;
  card::CardCollectionInfo GetCardCollectionInfoStruct(const std::string& id) const;
  card::CardLeagueInfo GetCardLeagueInfoStruct(const std::string& id) const;  // of the highest owned level
  card::TinyCardInfo GetTinyCardInfoStruct(const std::string& id) const;
  card::TinyCardInfo GetTinyPlayerCardInfoStruct(const std::string& playerCardId) const;

 private:
  void Index();

  CardRows _cardInfos;
  std::unordered_map<std::string, CardRow> _byCardId, _byPlayerCardId;
};

}  // namespace zolvek::ui::cardRetriever
