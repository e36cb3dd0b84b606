#pragma once
#include "data/cards/i_card_service.hpp"
#include "data/texts/text_service.hpp"
#include "engine/object/component.hpp"
#include "system/registry/service.hpp"
#include "system/text/i_client_text_service.hpp"

// What stands in for the game's data when one scene runs on its own, without a server. What they don't know
// how to do throws.

namespace AshvarKradel::Contents {

class CardServiceMock : public engine::Component, public ICardService, public IService {
 public:
  std::map<int32_t, Card> _cards;
  std::map<int32_t, engine::Ref<CardAggregat>> _cardAggregats;
  std::map<int32_t, CardGuild> _cardGuilds;
  std::map<int32_t, CardClass> _cardClasses;
  std::map<int32_t, CardRace> _cardRaces;
  std::map<int32_t, CardCapacity> _cardCapacities;
  std::map<int32_t, CardCapacityScript> _cardCapacityEffects;
  std::map<int32_t, CardSeal> _cardSeals;

  bool LocalPlayerHasAccessToCardStats() const override { return true; }
  bool HasAccessToService() const;
  const std::map<int32_t, engine::Ref<CardAggregat>>& CardAggregats() const override {
    return _cardAggregats;
  }
  const std::map<int32_t, CardCapacityScript>& CardCapacityScripts() const override {
    return _cardCapacityEffects;
  }
  const std::map<int32_t, CardClass>& CardClasses() const override { return _cardClasses; }
  const std::map<int32_t, CardGuild>& CardGuilds() const override { return _cardGuilds; }
  const std::map<int32_t, CardRace>& CardRaces() const override { return _cardRaces; }
  const std::map<int32_t, Card>& Cards() const override { return _cards; }
  const std::map<int32_t, CardSeal>& CardSeals() const override { return _cardSeals; }
  CardList GetCardsInGroup(int32_t groupId) const override;
  const CardList& GetUnlockableCards() const override;
  void FillUnlockableCardsFromCardIds(const std::vector<int32_t>& cardIds) override;
  void AddUnlockableCardsFromCardIds(const std::vector<int32_t>& newUnlockableCards) override;
  engine::Event<>& OnUnlockableCardsChange() override { return _onUnlockableCardsChange; }
  void CallOnUnlockableCardsChange() { _onUnlockableCardsChange(); }
  std::shared_ptr<NemesisCardOperation> FindNemesisForCardWithId(const std::string& playerId,
                                                                 const std::string& cardId) override;
  int32_t RetriveLevelsIds(int32_t level) const override { return level; }

  void OnInitialize() override;

 private:
  engine::Event<> _onUnlockableCardsChange;
};

}  // namespace AshvarKradel::Contents

namespace AshvarKradel::Texts {

class TextServiceMock : public engine::Component, public ITextService, public IService {
 public:
  std::string GetText(int32_t key, const std::string& defaultValue) const override;
  void AddText(int32_t key, std::string value) { _texts[key] = std::move(value); }

  void OnInitialize() override;

 private:
  std::map<int32_t, std::string> _texts;
};

// Knows no translations.
class ClientTextServiceMock : public engine::Component, public IClientTextService, public IService {
 public:
  Networking::Http::CookieManager* CookieManager() const override;
  engine::Event<const std::string&>& OnLanguageCodeChange() override { return _onLanguageCodeChange; }
  void CallOnLanguageCodeChange() { _onLanguageCodeChange("newLanguage"); }
  engine::RoutineHandle DownloadAndLoad(const std::string&) override { return {}; }
  engine::RoutineHandle DownloadAndLoadClientLanguage() override;
  std::string GetClientLanguage() override;
  std::string GetClientText(const std::string&, const std::string& defaultValue) const override {
    return defaultValue;
  }
  std::string GetClientText(const std::string& key, const std::string& defaultValue,
                            const std::vector<std::optional<std::string>>& arguments) const override;

  void OnInitialize() override;

 private:
  Uses<Networking::Http::CookieManager> _cookieManager;
  engine::Event<const std::string&> _onLanguageCodeChange;
};

}  // namespace AshvarKradel::Texts
