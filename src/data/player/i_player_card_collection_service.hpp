#pragma once
#include <memory>

#include "data/player/player_card.hpp"
#include "data/player/seal_stock.hpp"
#include "engine/routine/event.hpp"

namespace AshvarKradel::Contents {
class CardStatisticRetrievalOperation;
class MythicalSealPurchaseOperation;
class SealChangeOperation;
}  // namespace AshvarKradel::Contents

namespace AshvarKradel::Player {

using PlayerCards = engine::OrderedMap<int32_t, std::shared_ptr<PlayerCard>>;  // in the server's order

// The cards that the player owns. Both tables share their records.
struct IPlayerCardCollectionService {
  virtual ~IPlayerCardCollectionService() = default;
  virtual const PlayerCards& LocalPlayerCardsByCardId() const = 0;
  virtual const PlayerCards& LocalPlayerCardsByPlayerCardId() const = 0;
  int32_t NumberOfOwnedCards() const { return int32_t(LocalPlayerCardsByCardId().size()); }
  bool DoesPlayerOwnsCardWithId(int32_t cardId) const { return LocalPlayerCardsByCardId().contains(cardId); }
  bool IsMainDeckValid() const { return true; }  // the server fights with the last complete one

  virtual engine::Event<>& OnLocalPlayerCardsChanges() = 0;
  virtual void ChangeLocalPlayerCardsBy(const PlayerCards& localPlayerCardsFromServer) = 0;
  virtual void AddDiceToCardWithId(int32_t cardId) = 0;
  // For those who have written into a record themselves.
  void OnLocalPlayerCardsBeenChanged() { OnLocalPlayerCardsChanges()(); }

  // ---- calls to the server, under way when they are returned
  virtual void SeeNewCard(int32_t playerCardIdentifier) = 0;
  // For a card that isn't owned, its card id.
  virtual std::shared_ptr<Contents::CardStatisticRetrievalOperation> RetrieveStatisticForCardWithId(
      int32_t playerCardId) = 0;
  virtual std::shared_ptr<Contents::SealChangeOperation> ChangeSealOnCardTo(int32_t playerCardId,
                                                                            SealState seal) = 0;
  virtual std::shared_ptr<Contents::MythicalSealPurchaseOperation> BuyMythicalSeal(
      int32_t playerCardIdentifier) = 0;
};

}  // namespace AshvarKradel::Player
