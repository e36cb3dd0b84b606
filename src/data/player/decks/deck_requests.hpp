#pragma once
#include "data/player/decks/player_deck.hpp"
#include "networking/gateway/gateway_request.hpp"

namespace AshvarKradel::Player {

struct ChangePlayerDeckCardsRequest : Networking::gateway::GatewayRequest<> {
  explicit ChangePlayerDeckCardsRequest(const PlayerDeck& deck);
};

struct ChangePlayerActiveDeckRequest : Networking::gateway::GatewayRequest<> {
  explicit ChangePlayerActiveDeckRequest(int32_t deckSlot)
      : GatewayRequest("PlayerDeckGateway", "setActivePlayerDeck", {deckSlot}) {}
};

// A deck as these replies hold it: each card with its position.
struct PositionedDeckData {
  int32_t Slot = 0;
  std::map<int32_t, int32_t> CardSlots;
  std::vector<int32_t> Cards() const;
  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"deck_slot", Slot}, {"card_slots", CardSlots}});
  }
};

struct RetrievePlayerDeckResponseData {
  using PlayerDeckData = PositionedDeckData;
  std::optional<PlayerDeckData> PlayerDeck;
  explicit RetrievePlayerDeckResponseData(const engine::ValueTable& reply) {
    ReadFields(reply, {{"player_deck", PlayerDeck}});
  }
};
struct RetrievePlayerDeckRequest : Networking::gateway::GatewayRequest<RetrievePlayerDeckResponseData> {
  explicit RetrievePlayerDeckRequest(int32_t deckSlot)
      : GatewayRequest(Question, "PlayerDeckGateway", "getPlayerDeck", {deckSlot}) {}
};

struct RetrievePlayerDecksResponseData {
  using PlayerDeckData = PositionedDeckData;
  std::vector<PlayerDeckData> PlayerDecks;
  explicit RetrievePlayerDecksResponseData(const engine::ValueTable& reply);
};
struct RetrievePlayerDecksRequest : Networking::gateway::GatewayRequest<RetrievePlayerDecksResponseData> {
  RetrievePlayerDecksRequest() : GatewayRequest(Question, "PlayerDeckGateway", "getPlayerDecks") {}
};

}  // namespace AshvarKradel::Player
