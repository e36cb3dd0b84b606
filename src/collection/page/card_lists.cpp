/*
 * Turns card ids into catalogue rows and shows them in two ways: a scrolling grid with four cards
 * to a line, and a fixed row of deck cells. The grid's Build only sorts and stores its rows; Open,
 * FilterCards and RefreshCards later filter them, count the owned ones and hand the lines to the
 * carousel. The deck row keeps nothing but ids and looks their rows up again at each
 * rearrangement.
 */
#include "collection/page/card_lists.hpp"

#include "skin/symbols.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/lists/list_state.hpp"
#include "ui/lists/make_list.hpp"
#include "ui/lists/rows.hpp"

namespace zolvek::ui::collection::card {

using cardRetriever::CardRow;
using cardRetriever::CardRows;

// Ids without a row in the catalogue are dropped, so the result can be shorter than the input.
// Order and duplicates stay.
CardRows CardCollectionListBase::RetrieveCardInfos(const CardIds& cardsId) {
  CardRows rows;
  for (const std::string& id : cardsId)
    if (CardRow row = GetRetriever()->GetCardInfos(id)) rows.push_back(std::move(row));
  return rows;
}

void CardCollectionListBase::Selected(const std::string& index) {
  engine::LogInfo("Card " + index + " selected !");
}

// ---- the grid

void CollectionDisplayer::Replenish(const CollectionLine& line) {
  FillCells(_cardsDisplayers, line, [](CardCollection& cell, const CardRow& row) { cell.SetupCard(*row); });
}

// CardCount and the carousel keep their former content until the next cut. Sorting is done once
// here, since filtering keeps the order.
void CollectionCardList::Build(const CardIds& cardsId) {
  _cardsInfos = SortCollection(RetrieveCardInfos(cardsId));
  _hasToFilterOnOpen = true;
}

void CollectionCardList::Open() {
  // The flag is cleared as it is read, so opening twice without a build in between leaves the
  // carousel as it was.
  if (std::exchange(_hasToFilterOnOpen, false)) FilterCards(_filterOptions);
}

void CollectionCardList::FilterCards(FilterOptions filters) {
  _filterOptions = std::move(filters);
  CutIntoLines();
  _carousel->SetupCarousel();
}

void CollectionCardList::RefreshCards() {
  // With a build pending, Open will cut the new rows anyway.
  if (_hasToFilterOnOpen) return;
  CutIntoLines();
  _carousel->Refresh();
}

// A card must pass all filters; with none chosen, all_of over an empty list is true and the whole
// collection stays.
void CollectionCardList::CutIntoLines() {
  CardRows shown;
  for (const CardRow& row : _cardsInfos)
    if (std::ranges::all_of(_filterOptions, [&](auto& filter) { return filter.Keeps(*row); }))
      shown.push_back(row);
  // The list state gets the number of shown cards, the counter just the owned ones: 10 shown with
  // 4 owned gives 10 and 4.
  _ownedCardsCount = size_t(std::ranges::count_if(shown, &cardRetriever::CardInfos::IsCardOwned));
  _state->ShowLoaded(shown.size());
  _carousel->SetElementsToDisplay(InLinesOf(CollectionDisplayer::ELEMENTS_BY_LINE, shown));
}

// Counts over all rows, whatever the filters hide.
size_t CollectionCardList::NumberOfCardWithAgregats(
    const std::vector<cardRetriever::AgregatInfos>& agregats) const {
  return size_t(
      std::ranges::count_if(_cardsInfos, [&](const CardRow& row) { return row->ContainsAgregat(agregats); }));
}

static CollectionDisplayer* BuildCollectionLine(engine::Parent list, const CellActions& actions) {
  // Cells start at 0, 259, 518 and 777, so a line is 1016 wide.
  constexpr float kWidth = 239, kGap = 20;
  auto* line = engine::Make<CollectionDisplayer>(list, {32, 0, -32, kWidth * 1.4f});
  for (size_t i = 0; i < CollectionDisplayer::ELEMENTS_BY_LINE; ++i)
    line->_cardsDisplayers.emplace_back(MakeCardCollection(
        line, {float(i) * (kWidth + kGap), 0, kWidth, kWidth * 1.4f}, CardCollection::Where::Grid, actions));
  return line;
}

CollectionCardList* MakeCollectionCardList(engine::Parent parent, const engine::Place& place,
                                           CellActions actions) {
  auto* grid = engine::Make<CollectionCardList>(parent, place, "grid");
  // The builder holds its own copy of the actions and doesn't depend on the parameter outliving
  // this call.
  grid->_carousel = carousel::MakeList<CollectionCarousel>(
      grid, {}, [actions](engine::Parent list) { return BuildCollectionLine(list, actions); });
  grid->_carousel->_padding = 14;
  grid->_state = AddListState(grid, {}, symbol::Cards, {"_COLLECTION_NO_CARD", "Aucune carte ne correspond"});
  return grid;
}

// ---- the deck row

void DeckCardList::Build(const CardIds& cardsId) {
  // The rows' IsCardInDeck flags decide, so they must be up to date before this runs.
  _deckCards.clear();
  for (const CardRow& row : RetrieveCardInfos(cardsId))
    if (row->IsCardInDeck) _deckCards.push_back(row->CardId);
  RearrangeDeck();
}

void DeckCardList::AddCardToUI(const std::string& cardId) {
  _deckCards.push_back(cardId);
  RearrangeDeck();
}

void DeckCardList::RemoveCardFromUI(const std::string& cardId) {
  // Takes out each occurrence; an id that isn't there changes nothing but the row is still
  // redrawn.
  std::erase(_deckCards, cardId);
  RearrangeDeck();
}

void DeckCardList::RearrangeDeck() {
  // Cells past the last row are reset, which clears the place left by a removed card. _progress
  // must be set before the first call.
  CardRows rows = RetrieveCardInfos(_deckCards);
  for (size_t i = 0; i < _deckCardsDisplayers.size(); ++i) {
    if (i < rows.size())
      _deckCardsDisplayers[i]->SetupCard(*rows[i]);
    else
      _deckCardsDisplayers[i]->SetToDefault();
  }
  _progress->SetText(std::to_string(rows.size()) + "/" + std::to_string(DECK_LENGTH_REQUIRED));
  // Hides the whole badge, not just its text.
  _progress->Owner()->Parent()->SetActive(!IsDeckFull());
}

DeckCardList* MakeDeckCardList(engine::Parent parent, const engine::Place& place,
                               const CellActions& actions) {
  constexpr float kWidth = 180, kStep = 193;
  auto* deck = engine::Make<DeckCardList>(parent, place, "deck");
  for (size_t i = 0; i < DeckCardList::DECK_LENGTH_REQUIRED; ++i)
    deck->_deckCardsDisplayers.emplace_back(MakeCardCollection(
        deck, {float(i) * kStep, 0, kWidth, kWidth * 1.4f}, CardCollection::Where::Deck, actions));
  return deck;
}

}  // namespace zolvek::ui::collection::card
