#include "collection/page/card_cells.hpp"

#include "skin/controls/button.hpp"
#include "skin/symbols.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"

namespace zolvek::ui::collection::card {

using cardRetriever::CardInfos;

void SmallPlayerCard::SetupCard(const CardInfos& row) {
  CardId = row.CardId;
  Level = row.Level;
  IsOwned = row.IsCardOwned;
  ExtraDice = row.NumberOfExtraDice;
  Owner()->SetName("card " + CardId);
  _face->Show(row);
  ShowMarks(row);
}

void SmallPlayerCard::UpdateCardSprite() {
  auto row = cardRetriever::CardInfosRetriever::Instance()->GetCardInfos(CardId);
  if (row)
    SetupCard(*row);
  else
    SetToDefault();
}

// ---- in the deck chooser

void CardDeckPreview::ShowMarks(const CardInfos&) {
  UpdateCardNewBanner(false);
  _face->SetInDeck(false);
}

CardDeckPreview* MakeCardDeckPreview(engine::Parent parent, const engine::Place& place) {
  ui::card::SmallCard* face = ui::card::MakeSmallCard(parent, place);
  auto* cell = engine::Add<CardDeckPreview>(face);
  cell->_face = face;
  return cell;
}

// ---- in the grid and the deck row

void CardCollection::ShowMarks(const CardInfos& row) {
  bool isInGrid = _where == Where::Grid;
  UpdateCardNewBanner(isInGrid && row.IsCardNew);
  _face->SetInDeck(isInGrid && row.IsCardInDeck);
  _removeToDeckBanner->SetActive(row.IsCardInDeck);
  _addToDeckBanner->SetActive(row.IsCardOwned && !row.IsCardInDeck && !_actions.isDeckFull());
}

void CardCollection::SetToDefault() {
  CardBase::SetToDefault();
  Owner()->SetName("empty slot");
  _removeToDeckBanner->SetActive(false);
  _addToDeckBanner->SetActive(false);
}

void CardCollection::OpenCardOverview() {
  if (IsFilled()) _actions.open(std::string(CardId));
}

// Where a card shows that it is in the deck. Without a symbol, that tick is the button.
static engine::SceneObject* AddCornerButton(CardCollection* cell, const char* name, char32_t icon,
                                            void (CardCollection::*action)()) {
  engine::Vector2 size = cell->Owner()->Size();
  engine::Place place = ui::card::Around(size.x * 0.85f, size.y * 0.745f, size.x * 0.26f);
  engine::Button* button = icon ? skin::MakeRoundButton(cell, place, icon).button
                                : engine::Add<engine::Button>(engine::Make<engine::Graphic>(cell, place));
  button->_clicked.Add(cell, action);
  button->Owner()->SetName(name);
  return button->Owner();
}

CardCollection* MakeCardCollection(engine::Parent parent, const engine::Place& place,
                                   CardCollection::Where where, CellActions actions) {
  ui::card::SmallCard* face = ui::card::MakeSmallCard(parent, place);
  auto* cell = engine::Add<CardCollection>(face);
  cell->_face = face;
  cell->_where = where;
  cell->_actions = std::move(actions);
  engine::Add<engine::Button>(cell)->_clicked.Add(cell, &CardCollection::OpenCardOverview);
  cell->_addToDeckBanner = AddCornerButton(cell, "add", symbol::Add, &CardCollection::AddCardToDeck);
  cell->_removeToDeckBanner =
      AddCornerButton(cell, "remove", where == CardCollection::Where::Deck ? symbol::Close : 0,
                      &CardCollection::RemoveCardFromDeck);
  cell->SetToDefault();
  return cell;
}

}  // namespace zolvek::ui::collection::card
