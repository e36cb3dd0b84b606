#pragma once
#include <map>

#include "data/contents/records/emote_data.hpp"
#include "networking/operation/operation.hpp"

namespace AshvarKradel::Emotes {

using Emote = Contents::EmoteData;
using IBuyEmoteOperation = operation::IOperation;
using ISetActiveEmoteOperation = operation::IOperation;

// All emotes, with those that the player has and has switched on. Both lists share their records.
struct IEmoteService {
  virtual ~IEmoteService() = default;
  virtual const std::map<int32_t, std::shared_ptr<Emote>>& EmotesFromId() const = 0;
  virtual const std::vector<std::shared_ptr<Emote>>& Emotes() const = 0;  // in the order to show
  virtual std::shared_ptr<IBuyEmoteOperation> Buy(int32_t emoteId) = 0;   // it is active at once
  virtual std::shared_ptr<ISetActiveEmoteOperation> SetActive(int32_t emoteId, bool active) = 0;
};

}  // namespace AshvarKradel::Emotes
