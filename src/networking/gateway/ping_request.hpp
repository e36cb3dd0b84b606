#pragma once
#include "networking/gateway/gateway_request.hpp"
#include "networking/http/http_response_data.hpp"

namespace AshvarKradel::maintenance {

struct PingHttpResponseData : Networking::Http::HttpResponseDataBase {
  explicit PingHttpResponseData(const engine::ValueTable& reply)
      : Ping(ReadBool(reply["ping"])),
        Connecteds(reply.Has("connectes") ? ReadLong(reply["connectes"]) : 0) {}
  bool Ping;
  int64_t Connecteds;  // how many players are there
};

// Tells the server that the player is still there.
struct PingHttpRequest : Networking::gateway::GatewayRequest<PingHttpResponseData> {
  PingHttpRequest() : GatewayRequest(Unrelated, "Game", "tick") {}
};

}  // namespace AshvarKradel::maintenance
