#pragma once
#include "data/player/decks/player_deck.hpp"
#include "ui/shared/cards/card_base.hpp"

namespace zolvek::ui::cardRetriever {
class CardInfosRetriever;
}

namespace zolvek::ui::collection::card {

// Cards by their ids. Those that the catalogue doesn't know are left out.
class CardListBase : public engine::Component {
 public:
  using CardIds = std::vector<std::string>;

  virtual void Build(const CardIds& cardsId) { _cardsId = cardsId; }
  virtual void Selected(const std::string& index) = 0;  // with the card's id

  static cardRetriever::CardInfosRetriever* GetRetriever();
  static bool IsIdExisting(const std::string& cardId);
  static int32_t CountNumberOfIdCorrect(const CardIds& cardsId);

 protected:
  CardIds _cardsId;
};

// A deck in a row of cells, of whichever player.
class CardProfilListBase : public CardListBase {
 public:
  using Cards = std::vector<std::shared_ptr<ui::card::CardInfo>>;
  using DeckCards = std::vector<AshvarKradel::Player::DeckCard>;

  std::vector<engine::Ref<CardBase>> _deckDisplayers;  // set in the scene
  // For scenes: cells side by side over the list's own object, which is 1.4 times as high as one is wide.
  void AddCells(int count = AshvarKradel::Player::PlayerDeck::DECK_SIZE, float gap = 14);

  void Build(const CardIds& cardsId) override;
  void Build(const DeckCards& cards);  // with their seals and dice
  static Cards RetrieveCardInfos(const CardIds& cardsId);
  static Cards RetrieveCardInfos(const DeckCards& cards);
  virtual void SetupCards(Cards cards) { _cards = std::move(cards); }
  void FillDisplayers();
  void MoveToParent(engine::SceneObject* parent) { Owner()->StretchInto(parent); }

 protected:
  Cards _cards;
};

}  // namespace zolvek::ui::collection::card
