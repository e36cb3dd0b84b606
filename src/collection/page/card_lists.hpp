#pragma once
#include "collection/page/card_cells.hpp"
#include "collection/page/collection_order.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"
#include "ui/shared/cards/card_list_base.hpp"

namespace zolvek::ui {
class ListState;
}

// The grid of all cards, and the row of the active deck. The page builds both anew with the catalogue.
namespace zolvek::ui::collection::card {

class CardCollectionListBase : public CardListBase {
 public:
  static cardRetriever::CardRows RetrieveCardInfos(const CardIds& cardsId);
  void Selected(const std::string& index) override;  // only for the log: their cells tell the page themselves
};

// ---- the grid

using CollectionLine = cardRetriever::CardRows;

class CollectionDisplayer : public carousel::ACarouselElementDisplayer<CollectionLine> {
 public:
  static constexpr size_t ELEMENTS_BY_LINE = 4;

  std::vector<engine::Ref<CardCollection>> _cardsDisplayers;  // set in the template

  void Replenish(const CollectionLine& line) override;
};
using CollectionCarousel = carousel::VerticalScrollCarousel<CollectionDisplayer, CollectionLine>;

class CollectionCardList : public CardCollectionListBase {
 public:
  // set in the scene
  engine::Ref<CollectionCarousel> _carousel;
  engine::Ref<ListState> _state;

  void Build(const CardIds& cardsId) override;  // it is filled when it is opened
  void Open();
  void FilterCards(FilterOptions filters);  // from the top; they outlast a build
  void RefreshCards();                      // after rows have changed, where the player has scrolled to
  size_t CardCount() const { return _ownedCardsCount; }  // of the cards that it shows, the player's own
  size_t NumberOfCardWithAgregats(const std::vector<cardRetriever::AgregatInfos>& agregats) const;

 private:
  void CutIntoLines();

  cardRetriever::CardRows _cardsInfos;
  FilterOptions _filterOptions;
  size_t _ownedCardsCount = 0;
  bool _hasToFilterOnOpen = false;
};
CollectionCardList* MakeCollectionCardList(engine::Parent parent, const engine::Place& place,
                                           CellActions actions);

// ---- the deck row

class DeckCardList : public CardCollectionListBase {
 public:
  static constexpr size_t DECK_LENGTH_REQUIRED = AshvarKradel::Player::PlayerDeck::DECK_SIZE;

  // set in the scene
  std::vector<engine::Ref<CardCollection>> _deckCardsDisplayers;
  engine::Ref<engine::Text> _progress;  // on a badge, while the deck isn't complete

  void Build(const CardIds& cardsId) override;  // with those of them that are in the deck
  void AddCardToUI(const std::string& cardId);
  void RemoveCardFromUI(const std::string& cardId);
  void RearrangeDeck();
  bool IsDeckFull() const { return _deckCards.size() == DECK_LENGTH_REQUIRED; }

 private:
  CardIds _deckCards;
};
DeckCardList* MakeDeckCardList(engine::Parent parent, const engine::Place& place, const CellActions& actions);

}  // namespace zolvek::ui::collection::card
