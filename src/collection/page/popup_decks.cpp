/*
 * Lists the player's decks in a scrolling popup, one line for each, and reports which one is
 * chosen. Build reads the decks from the service and fills the lines. A click goes from the line
 * to the popup, which closes and raises OnDeckChosen with the slot; switching the deck is left to
 * the listener.
 */
#include "collection/page/popup_decks.hpp"

#include "collection/page/card_cells.hpp"
#include "data/player/decks/i_player_card_deck_service.hpp"
#include "engine/controls/button.hpp"
#include "engine/layout/layout_group.hpp"
#include "skin/controls/scroller.hpp"
#include "skin/palette.hpp"
#include "system/registry/registry.hpp"
#include "system/text/text_parser.hpp"
#include "ui/lists/rows.hpp"

namespace zolvek::ui::collection::card {

using AshvarKradel::Player::PlayerDeck;

// Used both for the lines and for the scroll length, which have to agree.
static constexpr float kDeckLineHeight = 235, kDeckLineGap = 18;

// Shared by the page's title and the popup's lines, so that a deck is named alike in both; the
// placeholder takes its slot.
ServerKey DeckName() {
  return {"_COLLECTION_DECK", "Deck {0}"};
}

namespace {

class DeckCardPreviewList : public engine::Component {
 public:
  // set in the template
  std::vector<engine::Ref<CardDeckPreview>> _deckCardsDisplayers;
  engine::Ref<TextParser> _title;
  engine::Ref<engine::SceneObject> _activeMark;

  void Build(PopupDecks* popupDecks, const PlayerDeck& deck, bool isActive) {
    _popupDecks = popupDecks;
    // The slot is copied, so a later click doesn't depend on the deck passed in here.
    _deckSlot = deck.Slot;
    Owner()->SetName("deck " + std::to_string(deck.Slot));
    _title->ChangeDynamicKeyAndLoad(DeckName(), {std::to_string(deck.Slot)});
    _title->GetTextComponent()->SetColor(isActive ? palette::kBrass : palette::kIvory);
    _activeMark->SetActive(isActive);
    // Stops at the shorter of the two lists: a deck of three cards sets the first three previews,
    // and cards beyond the last preview aren't shown.
    for (size_t i = 0; i < std::min(deck.Cards.size(), _deckCardsDisplayers.size()); ++i) {
      _deckCardsDisplayers[i]->CardId = std::to_string(deck.Cards[i]);
      _deckCardsDisplayers[i]->UpdateCard();
    }
  }
  void Choose() { _popupDecks->Choose(_deckSlot); }

 private:
  engine::Ref<PopupDecks> _popupDecks;
  int32_t _deckSlot = 0;
};

DeckCardPreviewList* BuildDeckLine(engine::Parent list) {
  // Previews start at 188, 342, 496 and so on, right of the title, with 8 between them.
  constexpr float kWidth = 146, kStep = 154, kFirst = 188;
  auto* line =
      engine::Add<DeckCardPreviewList>(skin::Surface(list, {24, 0, -24, kDeckLineHeight}, look::Row));
  line->_title = DynamicText(skin::Label(line, {14, 89, 164, 56}, type::Tab, {}, skin::Align::Center));
  line->_activeMark = ui::card::Layer(line, ui::card::Around(96, 176, 44), sprites::Tick())->Owner();
  for (size_t i = 0; i < PlayerDeck::DECK_SIZE; ++i)
    line->_deckCardsDisplayers.emplace_back(
        MakeCardDeckPreview(line, {kFirst + float(i) * kStep, 15, kWidth, kWidth * 1.4f}));
  // The whole line is the button, not just its title.
  engine::Add<engine::Button>(line)->_clicked.Add(line, &DeckCardPreviewList::Choose);
  return line;
}

}  // namespace

void PopupDecks::Build() {
  auto decks = system::Get<AshvarKradel::Player::IPlayerCardDeckService>();
  FillRows(_decksContainer->_content, decks->LocalPlayerDecks(), BuildDeckLine,
           [&](auto& line, auto& slotAndDeck) {
             // The key of each entry is the deck's slot, which is compared with the active one to
             // light up its line.
             line.Build(this, slotAndDeck.second, slotAndDeck.first == decks->LocalPlayerActiveDeck());
           });
  // Each deck takes its height and one gap, and one more gap closes the list: three decks need 3 *
  // 253 + 18 = 777.
  skin::SetContentLength(
      _decksContainer.get(),
      float(decks->LocalPlayerDecks().size()) * (kDeckLineHeight + kDeckLineGap) + kDeckLineGap);
}

void PopupDecks::Refresh() {
  // A closed popup does no work when the collection changes.
  if (IsOpen()) Build();
}

void PopupDecks::Choose(int32_t slot) {
  // Closing first means that a refresh set off by the listener finds the popup closed and doesn't
  // rebuild it.
  Close();
  OnDeckChosen(slot);
}

PopupDecks* MakePopupDecks(engine::Parent parent, const engine::Place& place, engine::SceneObject* grid) {
  auto* popup = engine::Make<PopupDecks>(parent, place, "decks");
  popup->_decksContainer = skin::MakeScrollView(popup->AddFelt(grid), {0, 6, 0, -6});
  auto* lines = engine::Add<engine::VerticalLayout>(popup->_decksContainer->_content.get());
  // Spacing and vertical padding are the same gap that Build counts into the content length;
  // changing one alone would make the scroll range wrong.
  lines->SetSpacing(kDeckLineGap);
  lines->SetPadding({24, kDeckLineGap, 24, kDeckLineGap});
  return popup;
}

}  // namespace zolvek::ui::collection::card
