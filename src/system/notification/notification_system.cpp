#include "system/notification/notification_system.hpp"

#include "engine/platform/notifications.hpp"
#include "engine/platform/platform.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/registration.hpp"

namespace zolvek::system::notification {

static engine::PushMessaging& Push() {
  return engine::Platform::Current().Push();
}

// What an earlier run has scheduled goes.
NotificationSystem::NotificationSystem(std::unique_ptr<ILocalNotificationSender> notificationLauncher)
    : _localNotificationLauncher(std::move(notificationLauncher)) {
  CancelAllNotifications();
}

// ---- the phone's own

void NotificationSystem::ChangeLocalNotificationsTo(std::vector<TimedNotification> notifications) {
  _localNotifications = std::move(notifications);
}

void NotificationSystem::ScheduleLocalNotifications() {
  for (const TimedNotification& notification : _localNotifications)
    _localNotificationLauncher->SendLocalNotification(notification.DelayFromNow, notification);
}

// ---- those of servers

void NotificationSystem::InitializePushNotifications() {
  Push().Check({this, &NotificationSystem::OnPushChecked});
}

void NotificationSystem::OnPushChecked(const std::string& status) {
  _isSystemReadyForPushNotifications = status == "available";
  if (_isSystemReadyForPushNotifications)
    RegisterForPushNotifications();
  else
    engine::LogError("Could not resolve what push notifications depend on: " + status);
}

void NotificationSystem::RegisterForPushNotifications() {
  Push()._tokenReceived.Add(this, &NotificationSystem::OnTokenReceived);
  Push()._messageReceived.Add(this, &NotificationSystem::OnMessageReceived);
}

void NotificationSystem::OnTokenReceived(const std::string& token) {
  engine::HideInLog(token);
  engine::LogInfo("Received Registration Token: " + token);
  _playerTokenForPush = token;
  _onPushTokenReceived(token);
}

void NotificationSystem::OnMessageReceived(const engine::PushMessage& message) {
  engine::LogInfo("Received a new message from: " + message.from + "\n");
  if (!message.error.empty())
    engine::LogInfo("Received error : " + message.error);
  else if (message.notification)
    engine::LogInfo("Received error : " + message.notification->title + " - " + message.notification->body);
}

void NotificationSystem::SetPlayerTo(int32_t playerIdentifier) {
  Push().SetUser(std::to_string(playerIdentifier));
}

}  // namespace zolvek::system::notification

namespace zolvek::system::initializer {

using notification::INotificationSystem;

void NotificationSystemBuilder::OnCreate() {
  auto sender = std::make_unique<notification::NotificationCorvoAndroidSender>(_channelSettings);
  engine::LogInfo("[BUILD][NotificationSystem] Build with the sender : " + sender->ToString());
  _notificationSystem = std::make_unique<notification::NotificationSystem>(std::move(sender));
  _notificationSystem->InitializePushNotifications();
  Register<INotificationSystem>(_notificationSystem.get());
}

void NotificationSystemBuilder::OnDestroy() {
  Unregister<INotificationSystem>(_notificationSystem.get());
}

}  // namespace zolvek::system::initializer

void zolvek::system::RegisterNotifications(scene::Registration& registration) {
  using initializer::NotificationSystemBuilder;
  registration.System<NotificationSystemBuilder>([](NotificationSystemBuilder& builder) {
    builder._channelSettings = {"ashvar_kradel", "Ashvar Kradel", 3, "Tes clés, tes amis et l'arène"};
  });
}
