#pragma once
#include <optional>
#include <string>

#include "engine/base/date.hpp"
#include "engine/routine/event.hpp"

namespace engine {

// What the phone shows by itself at some moment, also while the application does not run.
struct PhoneNotification {
  std::string title, text, smallIcon, largeIcon;
  DateTime fireTime;
};
struct NotificationChannel {
  std::string id, name, description;
  int importance = 3;
};
struct PhoneNotifications {
  virtual ~PhoneNotifications();
  virtual void RegisterChannel(const NotificationChannel&) {}
  virtual void Send(const PhoneNotification&, const std::string& /*channelId*/) {}
  virtual void CancelAll() {}
};

// Messages from servers to the phone. All that it tells comes on the main thread.
struct PushMessage {
  struct Notification {
    std::string title, body;
  };
  std::string from, error;
  std::optional<PushMessage::Notification> notification;
};
struct PushMessaging {
  virtual ~PushMessaging();
  // Whether it can be used on this phone: "available", or why not. At once or later.
  virtual void Check(Callback<const std::string& /*status*/> done) { done("available"); }
  virtual void SetUser(const std::string& /*id*/) {}
  Event<const std::string& /*token*/> _tokenReceived;  // by it servers reach the phone
  Event<const PushMessage&> _messageReceived;
};

}  // namespace engine
