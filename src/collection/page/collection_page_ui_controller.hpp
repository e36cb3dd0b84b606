/*
 * Splits the collection tab in two: a view that fills and redraws the deck row and the grid, and a
 * controller that decides when. The controller gathers ids and passes them to the view's Build;
 * the grid then shows them after Open. Afterwards RefreshCards suffices as long as only the
 * content of rows has changed.
 */
#pragma once
#include "engine/names.hpp"
#include "system/names.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace AshvarKradel {
namespace Contents {
struct ICardService;
}
namespace Player {
struct IPlayerCardCollectionService;
struct IPlayerCardDeckService;
}  // namespace Player
}  // namespace AshvarKradel

namespace zolvek::ui::collection::card {

// Names are enough for the references below; code that uses their members includes the full
// headers.
class CardModifier;
class CollectionCardList;
class DeckCardList;
class DeckModifier;
class FilterButton;
class PopupDecks;
class PopupFilter;

// Rewritten by RetrieveCollectionCards at each refresh of the collection, not added to.
struct CollectionPageServerSceneParameter : controller::ServerSceneParameter {
  std::vector<std::string> CardsId;  // the player's own, then those that may be unlocked
};

class CollectionMenu : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<CollectionCardList> _collectionCardList;
  engine::Ref<DeckCardList> _deckCardList;
  engine::Ref<FilterButton> _filterButton;
  engine::Ref<TextParser> _deckName, _numberOfCardsTextParser;

  // Takes the ids for the grid alone; the active deck's cards are read from the player's data.
  void Build(const std::vector<std::string>& cardsId);
  void Open() override;
  // Replaces the grid's filters with those chosen on the filter button and renews the count.
  void ApplyFilters();
  void RefreshCards();  // after rows have changed

 private:
  void ShowNumberOfCards();
};

}  // namespace zolvek::ui::collection::card

namespace zolvek::controller {

// The tab of the player's cards: the active deck above, all cards below.
class CollectionPageUIController
    : public ui::controller::UIController<CollectionPageUIController, ui::collection::card::CollectionMenu> {
 public:
  // set in the scene
  engine::Ref<ui::collection::card::PopupDecks> _popupDecks;
  engine::Ref<ui::collection::card::PopupFilter> _filter;
  engine::Ref<ui::collection::card::DeckModifier> _deckModifier;
  engine::Ref<ui::collection::card::CardModifier> _cardModifier;
  ui::controller::SceneController _clicOnTraining, _cardCollectionOverviewOpener;

  // Before the page is opened this only prepares the grid, which is cut into lines later.
  void BuildUi() override { RefreshCollection(); }
  void Open() override;
  void Close() override;
  void RefreshCollection();
  // Renews the deck flags in the catalogue, then rebuilds both lists from them.
  void ShowActiveDeck();
  void RefreshCards();  // after rows have changed

  void ClickOnTraining();
  void ClickOnFilter();
  void OnClickOnDeckButton();
  void OnClickOnDeck(int32_t deckSlot);
  void LoadCardOverview(const std::string& cardId);

 private:
  void AddLinks() override;
  // Const for the controller, yet it rewrites the scene parameter that the result refers to.
  const std::vector<std::string>& RetrieveCollectionCards() const;

  Uses<AshvarKradel::Contents::ICardService> _cardService;
  Uses<AshvarKradel::Player::IPlayerCardCollectionService> _playerCardCollectionService;
  Uses<AshvarKradel::Player::IPlayerCardDeckService> _playerCardDeckService;
  // Tells RefreshCollection whether the view must be opened again after a build.
  bool _isOpen = false;
};

void BuildCollectionPageScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
