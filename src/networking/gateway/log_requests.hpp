#pragma once
#include "networking/gateway/gateway_request.hpp"

namespace AshvarKradel::Analytics {

// The keys of the services that count players. The server sends none of them.
struct GetAnalyticsResponseData : Networking::gateway::NoResponseData {
  using NoResponseData::NoResponseData;
  const std::string FlurryIosApiKey, FlurryAndroidApiKey, FlurryAppVersion, AnalyticsAccount,
      ChartBoostIosAppId, ChartBoostIosSignature, ChartBoostAndroidAppId, ChartBoostAndroidSignature,
      AdxAndroidUrlScheme, AdxIosUrlScheme, AdsIosClientId, AdxAndroidClientId, AdxIosAppId, AdxAndroidAppId,
      MobileAppTrackingIosId, MobileAppTrackingIosKey, MobileAppTrackingAndroidId,
      MobileAppTrackingAndroidKey, AppFlyerIosDevKey, AppFlyerAndroidDevKey;
};

// Any success means that the game server can be reached.
struct GetAnalyticsRequest : Networking::gateway::GatewayRequest<GetAnalyticsResponseData> {
  GetAnalyticsRequest() : GatewayRequest(Unrelated, "Load", "getAnalytics") {}
};

}  // namespace AshvarKradel::Analytics

namespace AshvarKradel::Logging {

using LogLoginResponseData = Networking::gateway::NoResponseData;
using GetDefinesResponseData = Networking::gateway::NoResponseData;

// Notes a log-in on the server.
struct LogLoginRequest : Networking::gateway::GatewayRequest<LogLoginResponseData> {
  LogLoginRequest(const std::string& platform, const std::string& platformType, engine::ValueTable unknown,
                  const std::string& version)
      : GatewayRequest(Unrelated, "Player", "logLogin",
                       {platform, platformType, std::move(unknown), version}) {}
};

// Notes which page the player looks at.
struct LogPageRequest : Networking::gateway::GatewayRequest<GetDefinesResponseData> {
  explicit LogPageRequest(const std::string& page) : GatewayRequest(Unrelated, "Load", "log_page", {page}) {}
};

}  // namespace AshvarKradel::Logging
