#pragma once
#include "data/player/decks/deck_requests.hpp"
#include "data/player/decks/i_player_card_deck_service.hpp"
#include "networking/operation/waitable_operation.hpp"

namespace AshvarKradel::Player {

class PlayerCardDeckService;

// A change of one deck.
class DeckOperation : public operation::Operation<IDeckChange> {
 public:
  DeckOperation(PlayerCardDeckService* service, operation::GatewayManager manager, int32_t deckSlot)
      : _service(service), _gatewayRequestManager(std::move(manager)), _deckSlot(deckSlot) {}
  bool Success() const override { return _success; }

 protected:
  engine::Routine Ask(std::shared_ptr<Networking::gateway::GatewayRequest<>> change);
  engine::Routine ActivateOnServer();

  engine::Ref<PlayerCardDeckService> _service;
  operation::GatewayManager _gatewayRequestManager;
  int32_t _deckSlot;
  bool _success = false;
};

class ChangeLocalPlayerActiveDeckOperation : public DeckOperation {
 public:
  using DeckOperation::DeckOperation;

 private:
  engine::Routine Run() override;
};

class AddLocalPlayerDeckCardOperation : public DeckOperation {
 public:
  AddLocalPlayerDeckCardOperation(PlayerCardDeckService* service, operation::GatewayManager manager,
                                  int32_t deckSlot, int32_t cardId)
      : DeckOperation(service, std::move(manager), deckSlot), _cardId(cardId) {}

 private:
  engine::Routine Run() override;
  int32_t _cardId;
};

class RemoveLocalPlayerDeckCardOperation : public DeckOperation {
 public:
  RemoveLocalPlayerDeckCardOperation(PlayerCardDeckService* service, operation::GatewayManager manager,
                                     int32_t deckSlot, int32_t cardId)
      : DeckOperation(service, std::move(manager), deckSlot), _cardId(cardId) {}

 private:
  engine::Routine Run() override;
  int32_t _cardId;
};

class RefreshLocalPlayerDeckOperation
    : public operation::WaitableOperation<RetrievePlayerDeckResponseData, IRefreshLocalPlayerDeckOperation> {
 public:
  RefreshLocalPlayerDeckOperation(PlayerCardDeckService* service, operation::GatewayManager manager,
                                  int32_t deckSlot);

 private:
  void Apply(RetrievePlayerDeckResponseData& data) override;
  engine::Ref<PlayerCardDeckService> _service;
};

class RefreshLocalPlayerDecksOperation
    : public operation::WaitableOperation<RetrievePlayerDecksResponseData,
                                          IRefreshLocalPlayerDecksOperation> {
 public:
  RefreshLocalPlayerDecksOperation(PlayerCardDeckService* service, operation::GatewayManager manager);

 private:
  void Apply(RetrievePlayerDecksResponseData& data) override;
  engine::Ref<PlayerCardDeckService> _service;
};

}  // namespace AshvarKradel::Player
