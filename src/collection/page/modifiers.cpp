/*
 * Carries out changes to the active deck and to card seals, asked for by the page's cells or by
 * message. A deck change that the service accepts is shown at once: first the row's flag, then the
 * deck row, then OnDeckEdited for the rest of the page. A seal change waits for its operation to
 * succeed before the row is updated and a reload message goes out. Both look the card up through
 * OwnedRow, so a card that the player doesn't own is ignored.
 */
#include "collection/page/modifiers.hpp"

#include "collection/card_operations.hpp"
#include "collection/page/card_lists.hpp"
#include "contracts/collection/card_overview_info.hpp"
#include "data/player/decks/active_deck.hpp"
#include "data/player/i_player_card_collection_service.hpp"
#include "system/registry/message_hub.hpp"
#include "system/screens/framed_call.hpp"
#include "system/screens/show.hpp"
#include "ui/cards/buffs/buff_info_retriever.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"

namespace zolvek::ui::collection::card {

using AshvarKradel::SealState;
using cardRetriever::CardInfosRetriever;
using cardRetriever::CardRow;

using AshvarKradel::Player::ActiveDeck;
using AshvarKradel::Player::PlayerDeck;

// Null stands for an unknown card as well as for one that isn't owned, so callers need a single
// test.
static CardRow OwnedRow(const std::string& cardId) {
  CardRow row = CardInfosRetriever::Instance()->GetCardInfos(cardId);
  return row && row->IsCardOwned ? row : nullptr;
}

// ---- the deck

void DeckModifier::AddLinks() {
  auto hub = system::Get<system::MessageHub>();
  hub->Subscribe<DeckAdditionMessage>(this, [this](auto& message) { AddToDeck(message.Content); });
  hub->Subscribe<DeckRemovalMessage>(this, [this](auto& message) { RemoveCardFromDeck(message.Content); });
}

bool DeckModifier::CanAddCardToDeck(int32_t cardId) const {
  std::vector<int32_t> cards = AshvarKradel::Player::ActiveDeckCards();
  // There must be an active deck with a free place, and it holds a card at most once.
  return ActiveDeck() && cards.size() < PlayerDeck::DECK_SIZE && !std::ranges::count(cards, cardId);
}

// The service's own deck changes at once, and the page with it.
void DeckModifier::AddToDeck(const std::string& cardId) {
  CardRow row = OwnedRow(cardId);
  // The row is tested first, so std::stoi, which throws on text that is no number, only sees ids
  // from the catalogue.
  if (!row || !CanAddCardToDeck(std::stoi(cardId))) return;
  auto addition = _deckService->AddLocalPlayerDeckCard(ActiveDeck()->Slot, std::stoi(cardId));
  // Nothing has been touched yet, so a change that the service doesn't take up leaves flag and
  // page as they were.
  if (!addition) return;
  // Set before OnDeckEdited, whose listener redraws the cells from the rows.
  row->IsCardInDeck = true;
  _deckCardUI->AddCardToUI(cardId);
  OnDeckEdited();
  // Only the addition that completes the deck is waited for. The routine runs on after this
  // method, so it holds its own copy of the addition.
  if (AshvarKradel::Player::IsActiveDeckFull())
    StartRoutine(WaitHere(addition, [addition] {
      if (!addition->Success()) TellFailure(*addition);
    }));
}

void DeckModifier::TellFailure(const IDeckChange& change) {
  // A refusal is an answer and gets its own text; other failures are told as a missing answer.
  if (change.IsRefused)
    popup::Tell({"_DECK_REFUSED", "Ce deck a été refusé"});
  else
    popup::TellNoAnswerFromServer();
}

void DeckModifier::RemoveCardFromDeck(const std::string& cardId) {
  CardRow row = OwnedRow(cardId);
  // The slot is read from the active deck below, so there has to be one.
  if (!row || !ActiveDeck()) return;
  if (!_deckService->RemoveLocalPlayerDeckCard(ActiveDeck()->Slot, std::stoi(cardId))) return;
  row->IsCardInDeck = false;
  _deckCardUI->RemoveCardFromUI(cardId);
  OnDeckEdited();
}

void DeckModifier::MarkCardsOfActiveDeck() const {
  // Clearing comes first, or cards of the former deck would stay marked. Without an active deck
  // all remain unmarked.
  for (const CardRow& row : CardInfosRetriever::Instance()->CardInfos()) row->IsCardInDeck = false;
  if (!ActiveDeck()) return;
  for (int32_t cardId : ActiveDeck()->Cards)
    if (CardRow row = OwnedRow(std::to_string(cardId))) row->IsCardInDeck = true;
}

// ---- seals

static void UpdateCard(const std::string& cardId, SealState seal) {
  if (CardRow row = OwnedRow(cardId)) {
    row->SealState = seal;
    // Drops the former seal's alteration; a seal that has none leaves the list empty.
    row->Alterations.clear();
    if (auto buff = buffRetriever::BuffInfoRetriever::Instance()->GetAlterationFromSeal(seal))
      row->Alterations[buff->Id] = *buff;
  }
  // Goes out even when the row is no longer found.
  system::Get<system::MessageHub>()->Publish(ReloadOverviewCardCollectionMessage{});
}

static void TellSealFailure(const std::string& errorMessage) {
  engine::LogError("Fail to change seal. Error message : " + errorMessage);
  popup::TellFailure(errorMessage);
}

void CardModifier::AddLinks() {
  auto hub = system::Get<system::MessageHub>();
  hub->Subscribe<ChangeCardSealMessage>(this, &CardModifier::ChangeSealFromMessage);
  hub->Subscribe<BuyAndApplyMythicalSealMessage>(this, &CardModifier::BuyAndApplyMythicalSeal);
}

// Serves both the change and the purchase of a seal, as each reports success with the new seal and
// failure with a text.
template <class Operation>
void CardModifier::Follow(std::shared_ptr<Operation> change, const std::string& cardId) {
  // The id is copied, because the handler runs after the caller's string may be gone.
  change->OnSuccess.Add(this, [cardId](SealState seal) { UpdateCard(cardId, seal); });
  change->OnFail.Add(this, TellSealFailure);
  // Failure is already told through OnFail, so nothing more is done here.
  CallServer(this, change, {.otherwise = [](auto&) {}});
}

void CardModifier::ChangeSealFromMessage(const ChangeCardSealMessage& message) {
  if (CardRow row = OwnedRow(message.Content.Card))
    Follow(_collectionService->ChangeSealOnCardTo(std::stoi(row->PlayerCardId), message.Content.Seal),
           row->CardId);
}

// From now on the card's page offers it for nothing.
void CardModifier::BuyAndApplyMythicalSeal(const BuyAndApplyMythicalSealMessage& message) {
  CardRow row = OwnedRow(message.Content);
  if (!row) return;
  auto purchase = _collectionService->BuyMythicalSeal(std::stoi(row->PlayerCardId));
  // Taken now, so the purchase marks the card whose page was open when it began, even if the
  // parameter has changed by the answer.
  auto page = Parameter<overview::CardOverviewCollectionSceneParameter>().RelatedCardInfos;
  purchase->OnSuccess.Add(this, [page](SealState) { page->HasUnlockedMythical = true; });
  Follow(purchase, row->CardId);
}

}  // namespace zolvek::ui::collection::card
