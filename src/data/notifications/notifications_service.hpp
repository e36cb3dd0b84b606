#pragma once
#include <vector>

#include "data/notifications/i_notification_service.hpp"
#include "data/notifications/local_notification_getter_operation.hpp"
#include "data/service.hpp"

namespace zolvek::system::notification {
struct INotificationSystem;
}
namespace AshvarKradel::Data {
class DataService;
}
namespace AshvarKradel::Networking::Authentication {
struct IAuthenticationService;
}
namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}

namespace AshvarKradel::Contents::notification {

// Has the phone tell the player what the server wants them to know while they are away, and tells the server
// how to reach the phone.
class NotificationsService : public Service<NotificationsService, INotificationService> {
 public:
  // ---- set by the scene
  std::string _smallNotificationIconName = "notification_small";
  std::string _largeNotificationIconName = "notification_large";

  const ApplicationDevice& Device() const override { return _device; }
  void SetDevice(ApplicationDevice device) override { _device = std::move(device); }
  const std::string& NotificationToken() const override { return _notificationToken; }
  void SetNotificationToken(std::string token) override { _notificationToken = std::move(token); }
  void RequestLocalNotifications() override;
  void OnPause(bool paused) override;

 private:
  void Start() override;
  void OnDataReceived(const GetDataResponseData& responseData) override;
  void ForgetPlayer() override;

  void ReloadLocalNotifications(const std::string& newLanguageCode);
  void SaveNotifications(const LocalNotificationGetterResponse& notificationResponse);
  void ApplySavedNotifications();
  void AskAgainAfterData() { _shouldAskAgain = true; }
  void TryToLinkAccountAndPushOnServer(const std::string& token);
  void TryToLinkPlayerAndPushOnServer();

  Uses<zolvek::system::notification::INotificationSystem> _notificationSystem;
  Uses<Data::DataService> _dataService;
  Uses<Player::LocalPlayerAccountService> _localPlayer;
  Uses<Networking::Authentication::IAuthenticationService> _authenticationService;
  std::optional<std::vector<NotificationRaw>> _savedNotifications;  // until the server's time is known
  bool _shouldAskAgain = false;                                     // with the next start-up data
  std::string _urlRegisterForPushNotif;
  ApplicationDevice _device;
  std::string _notificationToken;
};

}  // namespace AshvarKradel::Contents::notification
