#pragma once
#include "ui/shared/cards/card_base.hpp"

// The small cards of the collection page.
namespace zolvek::ui::collection::card {

// It shows a row of the catalogue, and keeps only its id.
class SmallPlayerCard : public CardBase {
 public:
  void SetupCard(const cardRetriever::CardInfos& row);
  void UpdateCardSprite() override;  // as the card's row is now
  bool IsFilled() const { return !CardId.empty(); }

 protected:
  virtual void ShowMarks(const cardRetriever::CardInfos& row) = 0;
};

// In the deck chooser: without marks, but for its dice.
class CardDeckPreview : public SmallPlayerCard {
 protected:
  void ShowMarks(const cardRetriever::CardInfos& row) override;
};
CardDeckPreview* MakeCardDeckPreview(engine::Parent parent, const engine::Place& place);

// What a tap on a cell of the grid or the deck row leads to. The page gives it.
struct CellActions {
  engine::Callback<const std::string& /*cardId*/> open, add, remove;
  std::function<bool()> isDeckFull;
};

class CardCollection : public SmallPlayerCard {
 public:
  enum class Where { Grid, Deck };

  // set in the template
  engine::Ref<engine::SceneObject> _removeToDeckBanner, _addToDeckBanner;
  CellActions _actions;
  Where _where = Where::Grid;

  void SetToDefault() override;
  void OpenCardOverview();
  void AddCardToDeck() { _actions.add(std::string(CardId)); }
  void RemoveCardFromDeck() { _actions.remove(std::string(CardId)); }

 protected:
  void ShowMarks(const cardRetriever::CardInfos& row) override;
};
CardCollection* MakeCardCollection(engine::Parent parent, const engine::Place& place,
                                   CardCollection::Where where, CellActions actions);

}  // namespace zolvek::ui::collection::card
