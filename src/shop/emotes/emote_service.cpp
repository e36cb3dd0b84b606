#include "shop/emotes/emote_service.hpp"

#include <algorithm>

#include "data/contents/get_data_response_data.hpp"
#include "networking/operation/waitable_operation.hpp"
#include "shop/emotes/emote_requests.hpp"

namespace AshvarKradel::Emotes {

namespace {

using Networking::gateway::NoResponseData;

Emote* FindEmote(int32_t id) {
  auto& emotes = zolvek::system::Get<IEmoteService>()->EmotesFromId();
  return emotes.contains(id) ? emotes.at(id).get() : nullptr;
}

struct BuyEmoteOperation : operation::WaitableOperation<BuyEmoteResponseData> {
  int32_t EmoteId;

  BuyEmoteOperation(operation::GatewayManager manager, int32_t emoteId)
      : WaitableOperation(std::move(manager), std::make_shared<BuyEmoteRequest>(emoteId)), EmoteId(emoteId) {}
  void Apply(BuyEmoteResponseData& balances) override {
    balances.Apply();
    if (Emote* emote = FindEmote(EmoteId)) emote->Owned = emote->Active = true;
  }
};

struct SetActiveEmoteOperation : operation::WaitableOperation<NoResponseData> {
  int32_t EmoteId;
  bool Active;

  SetActiveEmoteOperation(operation::GatewayManager manager, int32_t emoteId, bool active)
      : WaitableOperation(std::move(manager), std::make_shared<SetEmoteActiveRequest>(emoteId, active)),
        EmoteId(emoteId),
        Active(active) {}
  void Apply(NoResponseData&) override {
    if (Emote* emote = FindEmote(EmoteId)) emote->Active = Active;
  }
};

}  // namespace

void EmoteService::OnDataReceived(const Contents::GetDataResponseData& data) {
  _emotesFromId.clear();
  _emotes.clear();
  for (const Emote& emote : data.Emotes)
    _emotesFromId[emote.Id] = _emotes.emplace_back(std::make_shared<Emote>(emote));
  std::ranges::stable_sort(_emotes, {}, &Emote::SortingOrder);
}

void EmoteService::OnPlayerDataReceived(const Contents::GetDataResponseData& data) {
  for (const Emote& emote : data.Emotes)
    if (auto known = _emotesFromId.find(emote.Id); known != _emotesFromId.end()) *known->second = emote;
}

std::shared_ptr<IBuyEmoteOperation> EmoteService::Buy(int32_t emoteId) {
  return operation::LaunchOperation<BuyEmoteOperation>(this, Gateway(), emoteId);
}

std::shared_ptr<ISetActiveEmoteOperation> EmoteService::SetActive(int32_t emoteId, bool active) {
  return operation::LaunchOperation<SetActiveEmoteOperation>(this, Gateway(), emoteId, active);
}

}  // namespace AshvarKradel::Emotes
