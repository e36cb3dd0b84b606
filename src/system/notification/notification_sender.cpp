#include "system/notification/notification_sender.hpp"

#include "engine/base/number_text.hpp"
#include "engine/platform/notifications.hpp"
#include "engine/platform/platform.hpp"

namespace zolvek::system::notification {

static engine::PhoneNotifications& Phone() {
  return engine::Platform::Current().Notifications();
}

void LogNotificationSender::CancelAllNotifications() {
  engine::LogInfo("[NotificationLauncher] Cancel all notifications");
}

void LogNotificationSender::SendLocalNotification(engine::TimeSpan delay, const Notification& notification) {
  engine::LogInfo("[NotificationLauncher] Send in " + engine::NumberText(delay.TotalSeconds()) +
                  " seconds the notification : \nTitle : " + notification.Title +
                  "\nContent : " + notification.Content + "\nIcon:" + notification.LargeIconName);
}

NotificationCorvoAndroidSender::NotificationCorvoAndroidSender(
    const NotificationChannelSettings& channelSettings)
    : _channelId(channelSettings.Id) {
  Phone().RegisterChannel(
      {channelSettings.Id, channelSettings.Name, channelSettings.Description, channelSettings.Importance});
}

void NotificationCorvoAndroidSender::CancelAllNotifications() {
  Phone().CancelAll();
  LogNotificationSender().CancelAllNotifications();
}

void NotificationCorvoAndroidSender::SendLocalNotification(engine::TimeSpan delay,
                                                           const Notification& notification) {
  Phone().Send({notification.Title, notification.Content, notification.SmallIconName,
                notification.LargeIconName, engine::DateTime::UtcNow() + delay},
               _channelId);
  LogNotificationSender().SendLocalNotification(delay, notification);
}

}  // namespace zolvek::system::notification
