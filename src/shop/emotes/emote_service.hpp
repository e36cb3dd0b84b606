#pragma once
#include "contracts/shop/services/i_emote_service.hpp"
#include "data/service.hpp"

namespace AshvarKradel::Emotes {

class EmoteService : public Service<EmoteService, IEmoteService> {
 public:
  const std::map<int32_t, std::shared_ptr<Emote>>& EmotesFromId() const override { return _emotesFromId; }
  const std::vector<std::shared_ptr<Emote>>& Emotes() const override { return _emotes; }
  std::shared_ptr<IBuyEmoteOperation> Buy(int32_t emoteId) override;
  std::shared_ptr<ISetActiveEmoteOperation> SetActive(int32_t emoteId, bool active) override;

 private:
  void OnDataReceived(const Contents::GetDataResponseData& data) override;
  void OnPlayerDataReceived(const Contents::GetDataResponseData& data) override;

  std::map<int32_t, std::shared_ptr<Emote>> _emotesFromId;
  std::vector<std::shared_ptr<Emote>> _emotes;
};

}  // namespace AshvarKradel::Emotes
