/*
 * Defines the request for a player's local notifications and the shape of its reply. The operation
 * creates the request itself and passes it with the gateway manager to AOperation, so a caller
 * supplies only the manager. The reply reads its two fields as soon as it is constructed.
 */
#pragma once
#include "engine/base/date.hpp"
#include "networking/http/fields.hpp"
#include "networking/operation/waitable_operation.hpp"

namespace AshvarKradel::Contents::notification {

// One notification as the server sends it, in the player's language.
struct NotificationRaw {
  std::string Id, Title, Content;
  engine::DateTime Timestamp;  // when to show it

  // Defined beside NotificationsService; it converts the time from milliseconds into Timestamp.
  void Read(const engine::ValueTable& table);
};

struct LocalNotificationGetterResponse {
  std::vector<NotificationRaw> Notifications;
  // Kept as a plain Value, without a record type such as the additions have.
  engine::Value NotificationsToRemove;

  explicit LocalNotificationGetterResponse(const engine::ValueTable& reply) {
    ReadFields(reply, {{"addNotifications", Notifications}, {"removeNotifications", NotificationsToRemove}});
  }
};

struct LocalNotificationGetterRequest : Networking::gateway::GatewayRequest<LocalNotificationGetterResponse> {
  LocalNotificationGetterRequest() : GatewayRequest(Unrelated, "Notification", "getLocalNotifications") {}
};

struct LocalNotificationGetterOperation : operation::AOperation<LocalNotificationGetterResponse> {
  explicit LocalNotificationGetterOperation(operation::GatewayManager gatewayRequestManager)
      : AOperation(std::move(gatewayRequestManager), std::make_shared<LocalNotificationGetterRequest>()) {}
};

}  // namespace AshvarKradel::Contents::notification
