#pragma once
#include "data/contents/get_data_response_data.hpp"
#include "networking/gateway/gateway_request.hpp"

namespace AshvarKradel::Contents {

// Asks for the start-up data. Who has just logged in asks until they are there.
struct GetDataRequest : Networking::gateway::GatewayRequest<GetDataResponseData> {
  GetDataRequest(const std::string& clientCanal, const std::string& clientType, CallKind kind = Unrelated)
      : GatewayRequest(kind, "Load", "get_datas", {clientType, clientCanal}) {}
};

}  // namespace AshvarKradel::Contents
