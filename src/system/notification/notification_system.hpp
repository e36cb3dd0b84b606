#pragma once
#include <memory>
#include <vector>

#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"
#include "system/names.hpp"
#include "system/notification/notification_sender.hpp"
#include "system/registry/system_base.hpp"

namespace engine {
struct PushMessage;
}

namespace zolvek::system::notification {

struct TimedNotification : Notification {
  engine::TimeSpan DelayFromNow;  // counted from the moment of its scheduling
};

// What the phone tells the player while the game is out of sight: from a list of its own, and from servers.
struct INotificationSystem {
  virtual ~INotificationSystem() = default;
  virtual engine::Event<const std::string& /*token*/>& OnPushTokenReceived() = 0;
  virtual const std::string& PlayerTokenForPush() const = 0;  // by it servers reach the phone; empty at first
  virtual bool IsReadyForPushNotifications() const = 0;
  virtual void InitializePushNotifications() = 0;
  virtual void RegisterForPushNotifications() = 0;
  virtual void CancelAllNotifications() = 0;
  virtual void ScheduleLocalNotifications() = 0;  // the whole list, from now
  virtual void ChangeLocalNotificationsTo(std::vector<TimedNotification> notifications) = 0;
  virtual void SetPlayerTo(int32_t playerIdentifier) = 0;
};

class NotificationSystem : public ASystem, public INotificationSystem {
 public:
  explicit NotificationSystem(std::unique_ptr<ILocalNotificationSender> notificationLauncher);
  engine::Event<const std::string&>& OnPushTokenReceived() override { return _onPushTokenReceived; }
  const std::string& PlayerTokenForPush() const override { return _playerTokenForPush; }
  bool IsReadyForPushNotifications() const override { return _isSystemReadyForPushNotifications; }
  void InitializePushNotifications() override;  // and registers for them once that is possible
  void RegisterForPushNotifications() override;
  void CancelAllNotifications() override { _localNotificationLauncher->CancelAllNotifications(); }
  void ScheduleLocalNotifications() override;
  void ChangeLocalNotificationsTo(std::vector<TimedNotification> notifications) override;
  void SetPlayerTo(int32_t playerIdentifier) override;

 private:
  void OnPushChecked(const std::string& status);
  void OnTokenReceived(const std::string& token);
  void OnMessageReceived(const engine::PushMessage& message);

  std::unique_ptr<ILocalNotificationSender> _localNotificationLauncher;
  std::vector<TimedNotification> _localNotifications;
  bool _isSystemReadyForPushNotifications = false;
  std::string _playerTokenForPush;
  engine::Event<const std::string&> _onPushTokenReceived;
};

}  // namespace zolvek::system::notification

namespace zolvek::system::initializer {

class NotificationSystemBuilder : public engine::Component {
 public:
  notification::NotificationChannelSettings _channelSettings;  // set in the scene
  void OnCreate() override;
  void OnDestroy() override;

 private:
  std::unique_ptr<notification::NotificationSystem> _notificationSystem;
};

}  // namespace zolvek::system::initializer

namespace zolvek::system {

void RegisterNotifications(scene::Registration& registration);

}
