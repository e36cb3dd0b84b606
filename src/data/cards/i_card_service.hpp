#pragma once
#include <map>
#include <memory>

#include "data/cards/card.hpp"
#include "engine/routine/event.hpp"

namespace AshvarKradel::Contents {

class NemesisCardOperation;

// The catalogue: every card of the game, and what belongs to cards. Nothing in it ever goes away.
struct ICardService {
  virtual ~ICardService() = default;
  virtual bool LocalPlayerHasAccessToCardStats() const = 0;

  // What the game data lists, by ids.
  virtual const std::map<int32_t, engine::Ref<CardAggregat>>& CardAggregats() const = 0;
  virtual const std::map<int32_t, CardCapacityScript>& CardCapacityScripts() const = 0;
  virtual const std::map<int32_t, CardClass>& CardClasses() const = 0;
  virtual const std::map<int32_t, CardGuild>& CardGuilds() const = 0;
  virtual const std::map<int32_t, CardRace>& CardRaces() const = 0;
  virtual const std::map<int32_t, Card>& Cards() const = 0;
  virtual const std::map<int32_t, CardSeal>& CardSeals() const = 0;

  using CardList = std::vector<engine::Ref<const Card>>;
  virtual CardList GetCardsInGroup(int32_t groupId) const = 0;  // the levels of one card

  // The cards that the player may unlock.
  virtual const CardList& GetUnlockableCards() const = 0;
  virtual void FillUnlockableCardsFromCardIds(const std::vector<int32_t>& cardIds) = 0;
  virtual void AddUnlockableCardsFromCardIds(const std::vector<int32_t>& newUnlockableCards) = 0;
  virtual engine::Event<>& OnUnlockableCardsChange() = 0;

  // The cards that beat this one most often. It has started already.
  virtual std::shared_ptr<NemesisCardOperation> FindNemesisForCardWithId(const std::string& playerId,
                                                                         const std::string& cardId) = 0;
  virtual int32_t RetriveLevelsIds(int32_t level) const = 0;
};

}  // namespace AshvarKradel::Contents
