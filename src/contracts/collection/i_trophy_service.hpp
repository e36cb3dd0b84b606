#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/ordered_map.hpp"
#include "engine/routine/event.hpp"

namespace AshvarKradel::Contents {

using TrophiesPerCard = engine::OrderedMap<int32_t, std::vector<std::string>>;  // their names, by card ids

// The trophies that cards earned in the last match, until they have been shown.
struct ITrophyService {
  virtual ~ITrophyService() = default;
  virtual engine::Event<const TrophiesPerCard& /*cardsWithTrophies*/>& OnNewTrophiesEarned() = 0;
  virtual bool LocalPlayerHasAccessToService() const = 0;
  virtual bool LocalPlayerHasAccessToTrophyCards() const = 0;
  virtual void ClearNewTrophies() = 0;
  virtual const TrophiesPerCard& GetNewTrophies() const = 0;
  virtual bool HasNewTrophies() const = 0;
};

}  // namespace AshvarKradel::Contents
