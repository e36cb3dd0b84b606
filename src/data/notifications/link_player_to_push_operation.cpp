/*
 * Registers a phone's push token for a player with one HTTP request and keeps the outcome. The
 * constructor takes all the inputs; Run builds the address, waits for the reply, stores its
 * success for Success() and reports the result to the reconnection service.
 */
#include "data/notifications/link_player_to_push_operation.hpp"

#include "engine/format/json.hpp"
#include "engine/net/http.hpp"
#include "networking/gateway/i_reconnection_service.hpp"
#include "networking/http/http_request.hpp"
#include "system/registry/registry.hpp"

namespace AshvarKradel::Contents::notification {

struct LinkPlayerToPushResponse {
  engine::ValueTable Results;
  explicit LinkPlayerToPushResponse(const engine::ValueTable& page) : Results(page) {}
};
using LinkPlayerToPushRequest = Networking::Http::HttpRequest<LinkPlayerToPushResponse>;

LinkPlayerToPushOperation::LinkPlayerToPushOperation(std::string urlRegisterForPushNotif, std::string token,
                                                     int32_t playerId, ApplicationDevice device)
    : _urlRegisterForPushNotif(std::move(urlRegisterForPushNotif)),
      _token(std::move(token)),
      _playerId(playerId),
      _device(std::move(device)) {
  // Run logs the full address, which holds the token in its escaped form, so it is that form that
  // must be hidden, and before Run starts.
  engine::HideInLog(engine::http::Escape(_token));
}

std::string LinkPlayerToPushOperation::GenerateURLWithParameters() const {
  // The base address must not have a query of its own, as the "?" is added here. Player 7 with the
  // token "abc" gives "?jid=7&device_id=abc". Only the token is escaped, the id being plain
  // digits.
  return _urlRegisterForPushNotif + "?jid=" + std::to_string(_playerId) +
         "&device_id=" + engine::http::Escape(_token);
}

engine::Routine LinkPlayerToPushOperation::Run() {
  auto request = std::make_shared<LinkPlayerToPushRequest>();
  std::string url = GenerateURLWithParameters();
  engine::LogInfo("[NotificationService] Initiate request : " + url);
  request->Process(url, _device.ApplicationVersion, _device.DeviceIdentifier, nullptr);
  // Run is suspended here until the request is done; the reply is read only after that.
  co_await request;
  _success = request->Response().Success;
  engine::LogWarning(std::string("[NotificationService] The player and the phone are linked: ") +
                     (_success ? "True" : "False"));
  // Data is tested because a reply may come without it; the success flag doesn't depend on it.
  if (auto data = request->Response().Data)
    engine::LogInfo("[NotificationService] Results: " + engine::WriteJson(data->Results));
  auto reconnection = zolvek::system::Get<Networking::gateway::IReconnectionService>();
  // Each finished run counts as exactly one success or one failure.
  if (_success)
    reconnection->AddSuccessRequest();
  else
    reconnection->AddFailRequest();
}

}  // namespace AshvarKradel::Contents::notification
