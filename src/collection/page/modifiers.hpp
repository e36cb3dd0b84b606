#pragma once
#include "contracts/collection/card_messages.hpp"
#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"
#include "system/registry/uses.hpp"

namespace AshvarKradel::Player {
struct IDeckChange;
struct IPlayerCardCollectionService;
struct IPlayerCardDeckService;
}  // namespace AshvarKradel::Player

// What changes the deck and the seals, for the collection page and for the screens that ask it by message.
namespace zolvek::ui::collection::card {

class DeckCardList;

class DeckModifier : public engine::Component {
 public:
  using IDeckChange = AshvarKradel::Player::IDeckChange;

  engine::Ref<DeckCardList> _deckCardUI;  // set in the scene
  engine::Event<> OnDeckEdited;

  void AddLinks();

  // While the deck service is busy with the last change, these do nothing.
  void AddToDeck(const std::string& cardId);
  void RemoveCardFromDeck(const std::string& cardId);
  bool CanAddCardToDeck(int32_t cardId) const;
  void MarkCardsOfActiveDeck() const;  // in the catalogue
  static void TellFailure(const IDeckChange& change);

 private:
  Uses<AshvarKradel::Player::IPlayerCardDeckService> _deckService;
};

class CardModifier : public engine::Component {
 public:
  void AddLinks();

 private:
  void ChangeSealFromMessage(const ChangeCardSealMessage& message);
  void BuyAndApplyMythicalSeal(const BuyAndApplyMythicalSealMessage& message);
  template <class Operation>
  void Follow(std::shared_ptr<Operation> change, const std::string& cardId);

  Uses<AshvarKradel::Player::IPlayerCardCollectionService> _collectionService;
};

}  // namespace zolvek::ui::collection::card
