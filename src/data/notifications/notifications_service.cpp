/*
 * Keeps the phone's scheduled notifications and its push token in step with the server. A fetched
 * list waits in _savedNotifications until the server's time is known; then its times become
 * delays, the list goes to the notification system and the saved one is dropped. Linking the phone
 * is tried both when start-up data arrives and when the phone delivers a token, since either may
 * come first.
 */
#include "data/notifications/notifications_service.hpp"

#include "data/contents/data_service.hpp"
#include "data/contents/get_data_response_data.hpp"
#include "data/notifications/link_player_to_push_operation.hpp"
#include "data/notifications/local_notification_getter_operation.hpp"
#include "data/player/local_player_account_service.hpp"
#include "networking/auth/i_authentication_service.hpp"
#include "networking/gateway/gateway_request_manager.hpp"
#include "system/notification/notification_system.hpp"
#include "system/registry/registry.hpp"
#include "system/text/i_client_text_service.hpp"

namespace AshvarKradel::Contents::notification {

using engine::DateTime;
using zolvek::system::notification::INotificationSystem;
using zolvek::system::notification::TimedNotification;

void NotificationRaw::Read(const engine::ValueTable& table) {
  int64_t milliseconds = 0;
  ReadFields(table, {{"id", Id}, {"title", Title}, {"body", Content}, {"militimestamp", milliseconds}});
  // Dividing as a double keeps the part below a second: 1500 becomes 1.5 seconds.
  Timestamp = DateTime::FromUnixSeconds(double(milliseconds) / 1000);
}

void NotificationsService::Start() {
  // The texts come from the server in the player's language, so a change of language means
  // fetching the list again.
  Follow(zolvek::system::Get<Texts::IClientTextService>()->OnLanguageCodeChange(),
         &NotificationsService::ReloadLocalNotifications);
  Follow(_notificationSystem->OnPushTokenReceived(), &NotificationsService::TryToLinkAccountAndPushOnServer);
}

// The phone tells nobody of an account that they have left.
void NotificationsService::ForgetPlayer() {
  // Without this, the next start-up data would apply the list of the player who has left. Clearing
  // the address likewise stops any linking until new data brings one.
  _savedNotifications.reset();
  _urlRegisterForPushNotif.clear();
  _notificationSystem->CancelAllNotifications();
  // Cancelling removes what is scheduled now; the empty list leaves the next pause nothing to
  // schedule.
  _notificationSystem->ChangeLocalNotificationsTo({});
}

// The delays of the list count from the moment in which the player leaves.
void NotificationsService::OnPause(bool paused) {
  if (!_notificationSystem) return;
  // Cancelled in both directions: on return nothing should pop up during play, and on leaving the
  // old schedule must not stay beside the new one.
  _notificationSystem->CancelAllNotifications();
  if (paused) _notificationSystem->ScheduleLocalNotifications();
}

void NotificationsService::OnDataReceived(const GetDataResponseData& responseData) {
  // A list that arrived before the server's time was known gets its second chance here.
  ApplySavedNotifications();
  // Dropped because the link attempt below returns early without an address, and an old token
  // would otherwise remain. With an address, the token is read anew from the notification system.
  _notificationToken.clear();
  auto url = responseData.Urls.find("registerGPNS");
  _urlRegisterForPushNotif = url == responseData.Urls.end() ? "" : url->second;
  TryToLinkPlayerAndPushOnServer();
  if (_shouldAskAgain) RequestLocalNotifications();
}

// ---- the list

void NotificationsService::RequestLocalNotifications() {
  // Cleared before the launch, so one pending repeat leads to one request and not to another at
  // each later arrival of data.
  _shouldAskAgain = false;
  auto request = operation::LaunchOperation<LocalNotificationGetterOperation>(this, Gateway());
  request->OnSuccess.Add(this, &NotificationsService::SaveNotifications);
  request->OnFail.Add(this, &NotificationsService::AskAgainAfterData);
}

void NotificationsService::ReloadLocalNotifications(const std::string& /*newLanguageCode*/) {
  // Before login nothing is requested.
  if (_authenticationService->IsAuthenticated()) RequestLocalNotifications();
}

void NotificationsService::SaveNotifications(const LocalNotificationGetterResponse& notificationResponse) {
  // Saved first, as applying may have to be put off; a newer list simply replaces one that still
  // waits.
  _savedNotifications = notificationResponse.Notifications;
  ApplySavedNotifications();
}

void NotificationsService::ApplySavedNotifications() {
  static const DateTime kYear2000 = DateTime::FromCalendar({2000, 1, 1});
  DateTime now = _dataService->ServerTime();
  // A time up to the year 2000 means that the server's clock isn't known yet. Delays counted from
  // it would be decades too long, so the list stays saved.
  if (!_savedNotifications || now <= kYear2000) return;  // the next start-up data brings the time
  // Each delay is the notification's time less the server's: one due at 12:00 waits 30 minutes if
  // the server's time is 11:30. A time already past gives a negative delay, which is handed on
  // unchanged.
  std::vector<TimedNotification> timed;
  for (const NotificationRaw& raw : *_savedNotifications)
    timed.push_back({{raw.Title, raw.Content, _largeNotificationIconName, _smallNotificationIconName},
                     raw.Timestamp - now});
  // Dropped once converted, so later start-up data doesn't apply the same list again.
  _savedNotifications.reset();
  _notificationSystem->CancelAllNotifications();
  if (_localPlayer && _localPlayer->Player.Id > 0) _notificationSystem->SetPlayerTo(_localPlayer->Player.Id);
  // The new list has to be in place before it is scheduled. The system keeps it, which lets
  // OnPause schedule it again without asking the server.
  _notificationSystem->ChangeLocalNotificationsTo(std::move(timed));
  _notificationSystem->ScheduleLocalNotifications();
}

// ---- the phone's token

void NotificationsService::TryToLinkAccountAndPushOnServer(const std::string& /*token*/) {
  // The token passed in is not used; the step below reads the current one from the notification
  // system.
  TryToLinkPlayerAndPushOnServer();
}

// Needs an address, which comes with the start-up data, and a token, which comes from the phone.
void NotificationsService::TryToLinkPlayerAndPushOnServer() {
  engine::LogInfo("[NotificationService] Try to link the player and the phone");
  if (_urlRegisterForPushNotif.empty()) return;
  _notificationToken = _notificationSystem->PlayerTokenForPush();
  // Without a token or a player the attempt ends quietly; the next start-up data or token starts
  // another.
  if (_notificationToken.empty() || !_localPlayer) return;
  engine::LogWarning("[NotificationService] Link the player and the phone");
  operation::LaunchOperation<LinkPlayerToPushOperation>(this, _urlRegisterForPushNotif, _notificationToken,
                                                        _localPlayer->Player.Id, _device);
}

}  // namespace AshvarKradel::Contents::notification
