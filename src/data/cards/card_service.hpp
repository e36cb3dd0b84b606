#pragma once
#include <set>

#include "data/cards/i_card_service.hpp"
#include "data/service.hpp"

namespace AshvarKradel::Contents {

// Keeps the catalogue as the latest start-up data describes it.
class CardService : public Service<CardService, ICardService> {
 public:
  static constexpr int32_t ID_LEVEL_1 = 1, ID_LEVEL_2 = 2, ID_LEVEL_3 = 3;

  bool LocalPlayerHasAccessToCardStats() const override { return _localPlayerHasAccessToCardStats; }
  const std::map<int32_t, engine::Ref<CardAggregat>>& CardAggregats() const override {
    return _cardAggregats;
  }
  const std::map<int32_t, CardCapacityScript>& CardCapacityScripts() const override {
    return _cardCapacityScripts;
  }
  const std::map<int32_t, CardClass>& CardClasses() const override { return _cardClasses; }
  const std::map<int32_t, CardGuild>& CardGuilds() const override { return _cardGuilds; }
  const std::map<int32_t, CardRace>& CardRaces() const override { return _cardRaces; }
  const std::map<int32_t, Card>& Cards() const override { return _cards; }
  const std::map<int32_t, CardSeal>& CardSeals() const override { return _cardSeals; }
  CardList GetCardsInGroup(int32_t groupId) const override;
  const CardList& GetUnlockableCards() const override { return _unlockableCards; }
  void FillUnlockableCardsFromCardIds(const std::vector<int32_t>& cardIds) override;
  void AddUnlockableCardsFromCardIds(const std::vector<int32_t>& newUnlockableCards) override;
  engine::Event<>& OnUnlockableCardsChange() override { return _onUnlockableCardsChange; }
  std::shared_ptr<NemesisCardOperation> FindNemesisForCardWithId(const std::string& playerId,
                                                                 const std::string& cardId) override;
  int32_t RetriveLevelsIds(int32_t level) const override;

 private:
  void OnDataReceived(const GetDataResponseData& data) override;
  void OnPlayerDataReceived(const GetDataResponseData& data) override;
  void OnMainMenuDataReceived(Data::RetrieveMainMenuPlayerDataResponseData& reply) override;
  void UpdateAggregat(const CardAggregatData& data);
  template <class Kind>
  void UpdateAggregat(std::map<int32_t, Kind>& ofItsKind, const CardAggregatData& data);

  std::map<int32_t, Card> _cards;
  std::map<int32_t, engine::Ref<CardAggregat>> _cardAggregats;
  std::map<int32_t, CardGuild> _cardGuilds;
  std::map<int32_t, CardClass> _cardClasses;
  std::map<int32_t, CardRace> _cardRaces;
  std::map<int32_t, CardCapacityScript> _cardCapacityScripts;
  std::map<int32_t, CardSeal> _cardSeals;
  std::map<int32_t, CardGroup> _groupIdToGroup;
  CardList _unlockableCards;
  std::set<int32_t> _unlockableIds;  // each once
  engine::Event<> _onUnlockableCardsChange;
  bool _localPlayerHasAccessToCardStats = false;
};

}  // namespace AshvarKradel::Contents
