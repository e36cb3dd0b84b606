/*
 * Runs the collection tab: it gathers the card ids, fills the deck row and the grid, and ties
 * buttons, popups and modifiers together. A change of the catalogue or of the active deck leads to
 * RefreshCollection, which builds both lists anew; a change within rows leads to RefreshCards,
 * which redraws them without sorting. BuildCollectionPageScene creates the objects and joins their
 * events, while AddLinks subscribes to the services and messages. The filter and deck popups share
 * one area, so opening either closes the other.
 */
#include "collection/page/collection_page_ui_controller.hpp"

#include <algorithm>
#include <map>

#include "collection/generator_card_overview_info.hpp"
#include "collection/page/card_lists.hpp"
#include "collection/page/modifiers.hpp"
#include "collection/page/popup_decks.hpp"
#include "collection/page/popup_filter.hpp"
#include "contracts/collection/scenes.hpp"
#include "contracts/match/scenes.hpp"
#include "data/cards/i_card_service.hpp"
#include "data/player/decks/active_deck.hpp"
#include "data/player/i_player_card_collection_service.hpp"
#include "skin/blocks/ribbon.hpp"
#include "skin/controls/button.hpp"
#include "skin/controls/footer.hpp"
#include "skin/controls/tabs.hpp"
#include "system/registry/message_hub.hpp"
#include "system/screens/framed_call.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/shared/unfinished_deck.hpp"

namespace zolvek::ui::collection::card {

void CollectionMenu::Build(const std::vector<std::string>& cardsId) {
  auto* deck = AshvarKradel::Player::ActiveDeck();
  // Without an active deck the placeholder gets an empty text instead of a slot number.
  _deckName->ChangeDynamicKeyAndLoad(DeckName(), {deck ? std::to_string(deck->Slot) : ""});
  std::vector<std::string> deckCards;
  for (int32_t card : AshvarKradel::Player::ActiveDeckCards()) deckCards.push_back(std::to_string(card));
  // The ids go in whole; the list itself keeps those whose row is flagged as in the deck.
  _deckCardList->Build(deckCards);
  _collectionCardList->Build(cardsId);
}

void CollectionMenu::Open() {
  BaseCanvas::Open();
  _filterButton->Build();
  _collectionCardList->Open();
  // Comes last, because the count is only renewed when the grid's Open has cut its rows.
  ShowNumberOfCards();
}

void CollectionMenu::ApplyFilters() {
  _collectionCardList->FilterCards(_filterButton->Chosen());
  ShowNumberOfCards();
}

// While a build is pending the grid skips this, and the count stays as it was until Open.
void CollectionMenu::RefreshCards() {
  _deckCardList->RearrangeDeck();
  _collectionCardList->RefreshCards();
  ShowNumberOfCards();
}

void CollectionMenu::ShowNumberOfCards() {
  size_t count = _collectionCardList->CardCount();
  // Zero takes the plural key, like any number but one.
  _numberOfCardsTextParser->ChangeDynamicKeyAndLoad(count == 1 ? "_COLLECTION_ONE_CARD" : "_COLLECTION_CARDS",
                                                    "{0} cards", {std::to_string(count)});
}

}  // namespace zolvek::ui::collection::card

namespace zolvek::controller {

using namespace ui::collection::card;
using system::sounds::PlayClick;
using ui::cardRetriever::CardInfosRetriever;

void CollectionPageUIController::AddLinks() {
  _deckModifier->AddLinks();
  _cardModifier->AddLinks();
  // The lists hold rows of the catalogue, so a changed catalogue means fetching them again and not
  // just redrawing.
  CardInfosRetriever::Instance()->OnRetrieverChange.Add(this, &CollectionPageUIController::RefreshCollection);
  _playerCardDeckService->OnPlayerDeckChanged().Add(this, &CollectionPageUIController::ShowActiveDeck);
  // Published after a seal change, which alters a row but not the set of cards.
  system::Get<system::MessageHub>()->Subscribe<ReloadOverviewCardCollectionMessage>(
      this, [this](auto&) { RefreshCards(); });
}

// The result refers to the scene parameter's own list, which each call clears and refills, so a
// caller mustn't keep it across another call.
const std::vector<std::string>& CollectionPageUIController::RetrieveCollectionCards() const {
  auto& ids = ui::Parameter<CollectionPageServerSceneParameter>().CardsId;
  auto& owned = _playerCardCollectionService->LocalPlayerCardsByCardId();
  ids.clear();
  std::map<int32_t, int32_t> ownedLevels;  // of each group the highest: those below it aren't missing
  for (auto& [id, card] : owned) {
    ids.push_back(std::to_string(card->CardId));
    // An owned card that the card service doesn't know is still listed, but raises no level for
    // its group.
    if (auto known = _cardService->Cards().find(card->CardId); known != _cardService->Cards().end()) {
      // A group met for the first time starts at level 0.
      int32_t& level = ownedLevels[known->second.Group];
      level = std::max(level, known->second.Level);
    }
  }
  // Owning level 2 of a group leaves out its unlockable cards of levels 1 and 2 and adds level 3.
  // A group of which the player owns nothing adds all its unlockable cards.
  for (auto& card : _cardService->GetUnlockableCards())
    if (!ownedLevels.contains(card->Group) || card->Level > ownedLevels.at(card->Group))
      ids.push_back(std::to_string(card->Id));
  return ids;
}

void CollectionPageUIController::RefreshCollection() {
  View().Build(RetrieveCollectionCards());
  // Build leaves the grid waiting for Open, so a page that is already showing must be opened again
  // to display the new rows. A closed page gets them at its next Open.
  if (_isOpen) View().Open();
  _popupDecks->Refresh();
}

// Cards keep their places even if a flag that the sort uses has changed, as the grid only sorts in
// Build.
void CollectionPageUIController::RefreshCards() {
  View().RefreshCards();
  _popupDecks->Refresh();
}

void CollectionPageUIController::Open() {
  _isOpen = true;
  View().Open();
}

void CollectionPageUIController::Close() {
  _isOpen = false;
  _filter->Close();
  _popupDecks->Close();
  View().Close();
}

// ---- buttons

void CollectionPageUIController::ClickOnTraining() {
  // An unfinished deck gets the message without a click sound, and the training popup isn't run.
  if (!View()._deckCardList->IsDeckFull()) return ui::TellDeckIsUnfinished();
  PlayClick();
  ui::Run(_clicOnTraining);
}

void CollectionPageUIController::ClickOnFilter() {
  PlayClick();
  _popupDecks->Close();
  _filter->ToggleFilterUI();
}

void CollectionPageUIController::OnClickOnDeckButton() {
  PlayClick();
  _filter->Close();
  _popupDecks->ToggleFilterUI();
}

// The page turns to the new deck from here only when the call succeeds; a failure is told by the
// same function as a failed card addition.
void CollectionPageUIController::OnClickOnDeck(int32_t deckSlot) {
  ui::CallServer(this, _playerCardDeckService->ChangeLocalPlayerActiveDeck(deckSlot),
                 {.then = [this](auto&) { ShowActiveDeck(); }, .otherwise = DeckModifier::TellFailure});
}

void CollectionPageUIController::ShowActiveDeck() {
  // Must come before the refresh: the deck row picks its cards by these flags and would otherwise
  // still go by those of the former deck.
  _deckModifier->MarkCardsOfActiveDeck();
  RefreshCollection();
}

void CollectionPageUIController::LoadCardOverview(const std::string& cardId) {
  auto row = CardInfosRetriever::Instance()->GetCardInfos(cardId);
  if (!row) return;
  // The second test also protects std::stoi, which throws on an empty string.
  if (row->IsCardNew && !row->PlayerCardId.empty()) {
    _playerCardCollectionService->SeeNewCard(std::stoi(row->PlayerCardId));
    // The mark goes at once, without waiting for an answer. The card keeps its place among the new
    // ones until the next build sorts again.
    row->IsCardNew = false;
    RefreshCards();
  }
  // The parameter is filled before the overview is run, so that it describes the clicked card.
  card::overview::GeneratorCardOverviewInfo().FillParameter(*row);
  ui::Run(_cardCollectionOverviewOpener);
}

// ---- the scene

static void AddDeckPanel(engine::Parent page, CollectionPageUIController* controller,
                         const CellActions& actions) {
  CollectionMenu& view = controller->View();
  skin::Shape* panel = skin::Surface(page, {32, 196, -32, 402}, look::Panel);
  view._deckName = DynamicText(skin::Label(panel, {32, 22, 400, 76}, type::PanelTitle));
  skin::MakeButton(panel, {490, 22, 258, 76}, skin::Kind::Felt, {"_COLLECTION_TRAIN", "S’entraîner"})
      ->_clicked.Add(controller, &CollectionPageUIController::ClickOnTraining);
  skin::MakeButton(panel, {768, 22, 216, 76}, skin::Kind::Felt, {"_COLLECTION_CHANGE", "Changer"})
      ->_clicked.Add(controller, &CollectionPageUIController::OnClickOnDeckButton);
  view._deckCardList = MakeDeckCardList(panel, {32, 116, -32, 252}, actions);
  // Must be set before the first build, since RearrangeDeck writes the count into it and hides its
  // badge.
  view._deckCardList->_progress = skin::MakeNewMark(panel, {280, 36, 84}, {}).text;
}

static void AddFilterBar(engine::Parent page, CollectionPageUIController* controller) {
  CollectionMenu& view = controller->View();
  skin::MakeChip(page, {32, 628, 194, 72}, {"_COLLECTION_FILTERS", "Filter"}, false, symbol::Search)
      .button->_clicked.Add(controller, &CollectionPageUIController::ClickOnFilter);
  view._filterButton = MakeFilterButton(page, {226, 614, 650, 100});
  // Goes straight to the view, as applying filters needs no popup.
  view._filterButton->OnFiltersChanged.Add(&view, &CollectionMenu::ApplyFilters);
  // Passes through the controller, which has to close the deck popup before the filter popup shows
  // the wanted kind.
  view._filterButton->OnKindWanted.Add(controller, [controller](FilterKind kind) {
    PlayClick();
    controller->_popupDecks->Close();
    controller->_filter->ShowKind(kind);
  });
  view._numberOfCardsTextParser =
      DynamicText(skin::Label(page, {880, 628, -32, 72}, type::Second, {}, skin::Align::Right));
}

void BuildCollectionPageScene(engine::SceneBuilder& scene) {
  using ui::controller::SceneController;
  auto [controller, view, body, frame] = ui::AddTab<CollectionPageUIController>(
      scene, CollectionPageScene(), ui::controller::MenuPages::COLLECTION);
  controller->_clicOnTraining = SceneController::ToShow(TrainingPopupScene());
  controller->_cardCollectionOverviewOpener = SceneController::ToShow(CardDetailScene());
  controller->_cardModifier = engine::Add<CardModifier>(controller);
  auto* deck = engine::Add<DeckModifier>(controller);
  controller->_deckModifier = deck;

  // The last action reads _deckCardUI when it is called, not here, so the deck row can be made
  // from these actions first and assigned afterwards.
  CellActions actions{{controller, &CollectionPageUIController::LoadCardOverview},
                      {deck, &DeckModifier::AddToDeck},
                      {deck, &DeckModifier::RemoveCardFromDeck},
                      [deck] { return deck->_deckCardUI->IsDeckFull(); }};
  AddDeckPanel(body, controller, actions);
  deck->_deckCardUI = view->_deckCardList;
  // An edit changes a row's deck flag, so the grid has to be redrawn along with the deck row.
  deck->OnDeckEdited.Add(controller, &CollectionPageUIController::RefreshCards);
  AddFilterBar(body, controller);

  constexpr engine::Place kBelowFilters{0, 714, 0, -skin::kFooterHeight};
  view->_collectionCardList = MakeCollectionCardList(body, kBelowFilters, actions);
  engine::SceneObject* grid = view->_collectionCardList->Owner();
  // Needs the filter button and the grid, so both are made before it. All three areas below the
  // filters use the same place.
  controller->_filter = MakePopupFilter(body, kBelowFilters, grid, view->_filterButton.get());
  controller->_popupDecks = MakePopupDecks(body, kBelowFilters, grid);
  controller->_popupDecks->OnDeckChosen.Add(controller, &CollectionPageUIController::OnClickOnDeck);
}

}  // namespace zolvek::controller
