#pragma once
#include <string>

#include "engine/base/date.hpp"

namespace zolvek::system::notification {

struct Notification {
  std::string Title, Content;
  std::string LargeIconName, SmallIconName;
};

// Shows notifications later, when the player may be away.
struct ILocalNotificationSender {
  virtual ~ILocalNotificationSender() = default;
  virtual std::string ToString() const = 0;
  virtual void CancelAllNotifications() = 0;
  virtual void SendLocalNotification(engine::TimeSpan delayBeforeSend, const Notification& notification) = 0;
};

// How the phone groups them, and how loud they are.
struct NotificationChannelSettings {
  std::string Id, Name;
  int32_t Importance = 3;
  std::string Description;
};

class NotificationCorvoAndroidSender : public ILocalNotificationSender {
 public:
  explicit NotificationCorvoAndroidSender(const NotificationChannelSettings& channelSettings);
  std::string ToString() const override { return "Android Notification Sender"; }
  void CancelAllNotifications() override;
  void SendLocalNotification(engine::TimeSpan delay, const Notification& notification) override;

 private:
  std::string _channelId;
};

// For devices that show none.
class LogNotificationSender : public ILocalNotificationSender {
 public:
  std::string ToString() const override { return "Logging Notification Sender"; }
  void CancelAllNotifications() override;
  void SendLocalNotification(engine::TimeSpan delayBeforeSend, const Notification& notification) override;
};

}  // namespace zolvek::system::notification
