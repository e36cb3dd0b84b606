#pragma once
#include "data/contents/retrieve_main_menu_player_data_response_data.hpp"
#include "networking/gateway/gateway_request.hpp"

namespace AshvarKradel::Data {

// Asks for what changes between two fights. The count is of the cards in the client's catalogue.
struct RetrieveMainMenuPlayerDataRequest
    : Networking::gateway::GatewayRequest<RetrieveMainMenuPlayerDataResponseData> {
  RetrieveMainMenuPlayerDataRequest(int32_t currentKnownCardCount, const std::string& clientCanal,
                                    const std::string& clientType)
      : GatewayRequest(News, "Load", "on_load_welcome", {currentKnownCardCount, clientType, clientCanal}) {}
};

}  // namespace AshvarKradel::Data
