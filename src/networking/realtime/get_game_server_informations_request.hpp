#pragma once
#include "networking/http/http_request.hpp"

namespace AshvarKradel::Networking {

// Where the fight server is.
struct GetGameServerInformationsResponseData {
  explicit GetGameServerInformationsResponseData(
      const engine::XmlElement& document);  // throws when incomplete
  bool SmartConnect;
  std::string Host;
  int32_t Port;
};

// The page is no script but a file, beside the other pages of the site.
struct GetGameServerInformationsRequest
    : Http::HttpRequest<GetGameServerInformationsResponseData, Http::HttpXmlResponseHandler> {};

}  // namespace AshvarKradel::Networking
