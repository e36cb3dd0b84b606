#pragma once
#include <string>

namespace AshvarKradel::Contents::notification {

struct ApplicationDevice {
  std::string DeviceIdentifier;  // the kind of device: "ANDROID_DEVICE"
  std::string ApplicationVersion;
};

// What the phone shows of the game while the player is away.
struct INotificationService {
  virtual ~INotificationService() = default;
  virtual const ApplicationDevice& Device() const = 0;
  virtual void SetDevice(ApplicationDevice device) = 0;
  virtual const std::string& NotificationToken() const = 0;  // the phone's, for messages from the server
  virtual void SetNotificationToken(std::string token) = 0;
  virtual void RequestLocalNotifications() = 0;  // fetches the list and schedules it
};

}  // namespace AshvarKradel::Contents::notification
