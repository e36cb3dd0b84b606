#pragma once
#include <map>
#include <memory>

#include "data/player/player_card.hpp"
#include "engine/routine/event.hpp"

namespace AshvarKradel::Player {

using PlayerCards = std::map<int32_t, std::shared_ptr<PlayerCard>>;

// The cards that the player owns. Both tables share their records.
struct IPlayerCardCollectionService {
  virtual ~IPlayerCardCollectionService() = default;
  virtual const PlayerCards& LocalPlayerCardsByCardId() const = 0;
  virtual const PlayerCards& LocalPlayerCardsByPlayerCardId() const = 0;
  virtual engine::Event<>& OnLocalPlayerCardsChanges() = 0;
  virtual void ChangeLocalPlayerCardsBy(const PlayerCards& localPlayerCardsFromServer) = 0;
};

}  // namespace AshvarKradel::Player
