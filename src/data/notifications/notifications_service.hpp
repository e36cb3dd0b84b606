#pragma once
#include <vector>

#include "data/notifications/i_notification_service.hpp"
#include "data/notifications/local_notification_getter_operation.hpp"
#include "engine/object/component.hpp"
#include "system/registry/service.hpp"

namespace zolvek::system::notification {
struct INotificationSystem;
}
namespace AshvarKradel::Contents {
struct GetDataResponseData;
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

// Has the phone tell the player what the server wants him to know while he is away, and tells the server how
// to reach the phone.
class NotificationsService : public engine::Component, public IService, public INotificationService {
 public:
  // ---- set by the scene
  std::string _smallNotificationIconName = "notification_small";
  std::string _largeNotificationIconName = "notification_large";

  const ApplicationDevice& Device() const override { return _device; }
  void SetDevice(ApplicationDevice device) override { _device = std::move(device); }
  const std::string& NotificationToken() const override { return _notificationToken; }
  void SetNotificationToken(std::string token) override { _notificationToken = std::move(token); }
  void RequestLocalNotifications() override;

  void OnInitialize() override;
  void OnStart() override;
  void OnStop() override;
  void OnPause(bool paused) override;

 private:
  void ReloadLocalNotifications(const std::string& newLanguageCode);
  void SaveNotifications(const LocalNotificationGetterResponse& notificationResponse);
  void ApplySavedNotifications();
  void AskAgainAfterData() { _shouldAskAgain = true; }
  void OnDataReceived(const GetDataResponseData& responseData);
  void TryToLinkAccountAndPushOnServer(const std::string& token);
  void TryToLinkPlayerAndPushOnServer();

  engine::Ref<zolvek::system::notification::INotificationSystem> _notificationSystem;
  engine::Ref<Data::DataService> _dataService;
  operation::GatewayManager _gatewayRequestManager;
  engine::Ref<Player::LocalPlayerAccountService> _localPlayer;
  engine::Ref<Networking::Authentication::IAuthenticationService> _authenticationService;
  std::optional<std::vector<NotificationRaw>> _savedNotifications;  // until the server's time is known
  bool _shouldAskAgain = false;                                     // with the next start-up data
  std::string _urlRegisterForPushNotif;
  ApplicationDevice _device;
  std::string _notificationToken;
};

}  // namespace AshvarKradel::Contents::notification
