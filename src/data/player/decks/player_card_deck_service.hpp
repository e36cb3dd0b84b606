#pragma once
#include "data/player/decks/i_player_card_deck_service.hpp"
#include "data/service.hpp"

namespace AshvarKradel::Contents {
struct ICardService;
}
namespace AshvarKradel::Data {
struct IRemoteVariableService;
}

namespace AshvarKradel::Player {

struct IPlayerCardCollectionService;

class PlayerCardDeckService : public Service<PlayerCardDeckService, IPlayerCardDeckService> {
 public:
  int32_t LocalPlayerActiveDeck() const override { return _localPlayerActiveDeck; }
  const PlayerDecks& LocalPlayerDecks() const override { return _localPlayerDecks; }
  bool IsLocalPlayerDeckValid(int32_t deckSlot) const override;
  bool IsLocalPlayerActiveDeckValid() const override {
    return IsLocalPlayerDeckValid(_localPlayerActiveDeck);
  }
  std::shared_ptr<IRefreshLocalPlayerDecksOperation> RefreshLocalPlayerDecks() override;
  std::shared_ptr<IRefreshLocalPlayerDeckOperation> RefreshLocalPlayerDeck(int32_t deckSlot) override;
  std::shared_ptr<IChangeLocalPlayerActiveDeckOperation> ChangeLocalPlayerActiveDeck(
      int32_t deckSlot) override;
  std::shared_ptr<IAddLocalPlayerDeckCardOperation> AddLocalPlayerDeckCard(int32_t deckSlot,
                                                                           int32_t cardId) override;
  std::shared_ptr<IRemoveLocalPlayerDeckCardOperation> RemoveLocalPlayerDeckCard(int32_t deckSlot,
                                                                                 int32_t cardId) override;
  engine::Event<>& OnPlayerDeckChanged() override { return _onPlayerDeckChanged; }

  // What the deck's operations need.
  PlayerDeck* FindDeck(int32_t deckSlot);  // null when there is none
  PlayerDeck& LoadDeck(int32_t deckSlot, std::vector<int32_t> cards);
  void DropLostCards(PlayerDeck& deck) const;  // those that the player no longer has
  int32_t RealLocalPlayerActiveDeck() const { return _realLocalPlayerActiveDeck; }
  void ChooseActiveDeck(int32_t deckSlot) { _localPlayerActiveDeck = deckSlot; }
  void ConfirmActiveDeck(int32_t deckSlot) { _localPlayerActiveDeck = _realLocalPlayerActiveDeck = deckSlot; }

 private:
  void Start() override;
  void OnDataReceived(const Contents::GetDataResponseData& data) override;
  void OnPlayerDataReceived(const Contents::GetDataResponseData& data) override;
  void OnLocalPlayerCardsChanges();
  int32_t OwnedInPlaceOf(int32_t cardId) const;

  PlayerDecks _localPlayerDecks;
  int32_t _ownerId = 0;                    // of the player whose decks they are
  int32_t _localPlayerActiveDeck = 0;      // as the player chose it
  int32_t _realLocalPlayerActiveDeck = 0;  // as the server knows it
  operation::OperationSlot _currentOperation;
  engine::Event<> _onPlayerDeckChanged;

  Uses<Data::IRemoteVariableService> _remoteVariables;
  Uses<IPlayerCardCollectionService> _ownedCards;
  Uses<Contents::ICardService> _cards;
};

}  // namespace AshvarKradel::Player
