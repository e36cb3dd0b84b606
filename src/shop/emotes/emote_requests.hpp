#pragma once
#include "networking/gateway/gateway_request.hpp"
#include "shop/holdings.hpp"

namespace AshvarKradel::Emotes {

struct BuyEmoteResponseData : Shop::Balances {
  explicit BuyEmoteResponseData(const engine::ValueTable& reply) { Read(reply); }
};

struct BuyEmoteRequest : Networking::gateway::GatewayRequest<BuyEmoteResponseData> {
  explicit BuyEmoteRequest(int32_t emoteId) : GatewayRequest("Load", "acheteEmote", {emoteId}) {}
};

struct SetEmoteActiveRequest : Networking::gateway::GatewayRequest<> {
  SetEmoteActiveRequest(int32_t emoteId, bool active)
      : GatewayRequest("Load", "activeEmote", {emoteId, active}) {}
};

}  // namespace AshvarKradel::Emotes
