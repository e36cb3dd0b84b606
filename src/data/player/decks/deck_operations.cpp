#include "data/player/decks/deck_operations.hpp"

#include <algorithm>

#include "data/player/decks/player_card_deck_service.hpp"
#include "networking/gateway/gateway_request_manager.hpp"
#include "networking/gateway/ledger.hpp"

namespace AshvarKradel::Player {

using engine::Routine;
using engine::RoutineHandle;

// ---- requests

static engine::ValueList SlotAndCards(const PlayerDeck& deck) {
  engine::ValueList parameters{deck.Slot};
  parameters.insert(parameters.end(), deck.Cards.begin(), deck.Cards.end());
  return parameters;
}

ChangePlayerDeckCardsRequest::ChangePlayerDeckCardsRequest(const PlayerDeck& deck)
    : GatewayRequest("PlayerDeckGateway", "setDeck", SlotAndCards(deck)) {}

std::vector<int32_t> PositionedDeckData::Cards() const {
  std::vector<int32_t> cards;
  for (auto& [position, card] : CardSlots) cards.push_back(card);
  return cards;
}

RetrievePlayerDecksResponseData::RetrievePlayerDecksResponseData(const engine::ValueTable& reply) {
  if (!reply["player_decks"].IsTable()) return;
  for (auto& [key, deck] : reply["player_decks"].AsTable())
    if (deck.IsTable()) PlayerDecks.emplace_back().Read(deck.AsTable());
}

// ---- changes

// After a refusal the player would fight with another deck than the page shows.
Routine DeckOperation::Ask(std::shared_ptr<Networking::gateway::GatewayRequest<>> change) {
  RoutineHandle sent = _gatewayRequestManager->Process(change);
  co_await sent;
  _success = change->Response().Success;
  IsRefused = !_success && change->HasAnswer();
  if (!IsRefused) co_return;
  auto ledger = zolvek::system::Get<Networking::gateway::Ledger>();
  ledger->FallBehind();
  Routine wait = ledger->WaitUntilCaughtUp();
  co_await wait;
}

Routine DeckOperation::ActivateOnServer() {
  Routine activation = Ask(std::make_shared<ChangePlayerActiveDeckRequest>(_deckSlot));
  co_await activation;
  if (_success) _service->ConfirmActiveDeck(_deckSlot);
}

Routine ChangeLocalPlayerActiveDeckOperation::Run() {
  const PlayerDeck* deck = _service->FindDeck(_deckSlot);
  if (!deck) co_return;
  if (deck->IsDeckFull()) {
    Routine activation = ActivateOnServer();
    co_await activation;
  } else {
    co_await engine::NextFrame();
    _service->ChooseActiveDeck(_deckSlot);
    _success = true;
  }
}

Routine AddLocalPlayerDeckCardOperation::Run() {
  PlayerDeck* deck = _service->FindDeck(_deckSlot);
  if (!deck) co_return;
  _service->DropLostCards(*deck);
  deck->Cards.push_back(_cardId);
  if (!deck->IsDeckFull()) co_return;
  Routine change = Ask(std::make_shared<ChangePlayerDeckCardsRequest>(*deck));
  co_await change;

  // The player chose this deck while it was incomplete: the server hears of it only now.
  bool isChosen = _deckSlot == _service->LocalPlayerActiveDeck();
  if (!_success || !isChosen || _deckSlot == _service->RealLocalPlayerActiveDeck()) co_return;
  Routine activation = ActivateOnServer();
  co_await activation;
}

Routine RemoveLocalPlayerDeckCardOperation::Run() {
  PlayerDeck* deck = _service->FindDeck(_deckSlot);
  if (!deck) co_return;
  auto card = std::ranges::find(deck->Cards, _cardId);
  if (card != deck->Cards.end()) deck->Cards.erase(card);
  _success = true;
}

// ---- refreshes

RefreshLocalPlayerDeckOperation::RefreshLocalPlayerDeckOperation(PlayerCardDeckService* service,
                                                                 operation::GatewayManager manager,
                                                                 int32_t deckSlot)
    : WaitableOperation(std::move(manager), std::make_shared<RetrievePlayerDeckRequest>(deckSlot)),
      _service(service) {
  DeckSlot = deckSlot;
}

void RefreshLocalPlayerDeckOperation::Apply(RetrievePlayerDeckResponseData& data) {
  const Player::PlayerDeck* known = _service->FindDeck(DeckSlot);
  if (data.PlayerDeck)
    PlayerDeck = _service->LoadDeck(DeckSlot, data.PlayerDeck->Cards());
  else
    PlayerDeck = known ? *known : _service->LoadDeck(DeckSlot, {});
}

RefreshLocalPlayerDecksOperation::RefreshLocalPlayerDecksOperation(PlayerCardDeckService* service,
                                                                   operation::GatewayManager manager)
    : WaitableOperation(std::move(manager), std::make_shared<RetrievePlayerDecksRequest>()),
      _service(service) {}

void RefreshLocalPlayerDecksOperation::Apply(RetrievePlayerDecksResponseData& data) {
  for (auto& deck : data.PlayerDecks) _service->LoadDeck(deck.Slot, deck.Cards());
  PlayerDecks = _service->LocalPlayerDecks();
}

}  // namespace AshvarKradel::Player
