#include "data/notifications/notifications_service.hpp"

#include "engine/platform/notifications.hpp"
#include "engine/platform/platform.hpp"
#include "networking/auth/i_authentication_service.hpp"
#include "support/log_recorder.hpp"
#include "support/logged_in.hpp"
#include "system/notification/notification_system.hpp"
#include "system/registry/registry.hpp"

using namespace AshvarKradel;
using engine::DateTime;
using engine::Value;
using engine::ValueTable;
using Words = std::vector<std::string>;

namespace {

// A phone that notes what it is to show: "All your keys are back in 5 min".
struct Phone : engine::Platform, engine::PhoneNotifications, engine::PushMessaging {
  Words scheduled;
  std::string channel, user, status = "available";

  Phone() { engine::Platform::Use(this); }
  PhoneNotifications& Notifications() override { return *this; }
  PushMessaging& Push() override { return *this; }
  void RegisterChannel(const engine::NotificationChannel& made) override { channel = made.id; }
  void Send(const engine::PhoneNotification& notification, const std::string& channelId) override {
    EXPECT_EQ(channelId, channel);
    int minutes = int(std::lround((notification.fireTime - DateTime::UtcNow()).TotalMinutes()));
    scheduled.push_back(notification.text + " in " + std::to_string(minutes) + " min");
  }
  void CancelAll() override { scheduled.clear(); }
  void Check(engine::Callback<const std::string&> done) override { done(status); }
  void SetUser(const std::string& id) override { user = id; }
};

struct Notifications : testing::Test {
  Notifications() {
    ChangeLanguageTo("us");
    phone.CancelAll();
  }
  void ChangeLanguageTo(const char* code) {
    zolvek::system::Get<Texts::IClientTextService>()->DownloadAndLoad(code);
    EXPECT_TRUE(StepUntil(
        [&] { return client.gateway->CodeLanguage() == code && !client.engine.WaitsForOutside(); }));
    client.Run(0.1);
  }
  void Request() {
    service->RequestLocalNotifications();
    EXPECT_TRUE(StepUntil([&] { return !client.engine.WaitsForOutside(); }));
    client.Run(0.1);
  }
  std::string Linked() {  // the phone that the server knows
    EXPECT_TRUE(StepUntil([&] { return !client.engine.WaitsForOutside(); }));
    std::string phone;
    client.OnServer(
        [&](ValueTable& player) { phone = player["phone"].IsText() ? player["phone"].AsText() : ""; });
    return phone;
  }
  LogRecorder log;
  Phone phone;
  LoggedIn client;
  Contents::notification::NotificationsService* service =
      client.holder->Get<Contents::notification::NotificationsService>();
};

const std::string kAway = "The arena misses you in 4320 min";

TEST_F(Notifications, AreScheduledAnewWheneverThePlayerLeaves) {
  client.OnServer([](ValueTable& player) { player["energyInfos"].AsTable().Set("pe", 7); });
  Request();
  Words both{kAway, "All your keys are back in 30 min"};
  EXPECT_EQ(phone.scheduled, both);
  EXPECT_EQ(phone.user, std::to_string(client.player.Id));
  client.engine.Pause(true);
  EXPECT_EQ(phone.scheduled, both);
  client.engine.Pause(false);
  EXPECT_EQ(phone.scheduled, Words{});

  ChangeLanguageTo("fr");
  EXPECT_EQ(phone.scheduled,
            (Words{"L’arène t’attend in 4320 min", "Toutes tes clés sont revenues in 30 min"}));
}

TEST_F(Notifications, AreAskedForAgainWithTheNextData) {
  client.server.faults.Next(server::Fault::Refuse, "Notification_getLocalNotifications");
  Request();
  EXPECT_EQ(phone.scheduled, Words{});
  client.LoadData();
  EXPECT_TRUE(StepUntil([&] { return !phone.scheduled.empty(); }));
  client.server.Calls();
  client.LoadData();
  for (auto& call : client.server.Calls()) EXPECT_NE(call, "Notification_getLocalNotifications");
}

TEST_F(Notifications, WaitForTheServersTime) {
  client.data->SetServerTimeTo(DateTime::Min());
  Request();
  EXPECT_EQ(phone.scheduled, Words{});
  client.LoadData();
  EXPECT_EQ(phone.scheduled, Words{kAway});
}

TEST_F(Notifications, EndWithTheLogIn) {
  Request();
  EXPECT_EQ(phone.scheduled, Words{kAway});
  service->RequestLocalNotifications();
  zolvek::system::Get<Networking::Authentication::IAuthenticationService>()->Desauthenticate();
  EXPECT_EQ(phone.scheduled, Words{});
  EXPECT_TRUE(StepUntil([&] { return !client.engine.WaitsForOutside(); }));
  client.Run(0.1);
  client.engine.Pause(true);
  EXPECT_EQ(phone.scheduled, Words{});
}

TEST_F(Notifications, TheServerLearnsHowToReachThePhone) {
  EXPECT_EQ(Linked(), "");
  phone._tokenReceived("to/ken 1");
  EXPECT_EQ(Linked(), "to/ken 1");
  EXPECT_EQ(service->NotificationToken(), "to/ken 1");
  phone._tokenReceived("token-2");
  EXPECT_EQ(Linked(), "token-2");
  client.OnServer([](ValueTable& player) { player.Remove("phone"); });
  client.LoadData();
  EXPECT_EQ(Linked(), "token-2") << "each log-in links again";
  EXPECT_TRUE(log.Has("Received Registration Token: ***"));
  EXPECT_FALSE(log.Has("token-2") || log.Has("to/ken") || log.Has("to%2Fken"));

  phone._messageReceived({"server", "", {{"Hello", "you"}}});
  EXPECT_TRUE(log.Has("Hello - you"));
}

TEST(NotificationSystem, AnOldPhoneStillShowsItsOwn) {
  LogRecorder log;
  Phone phone;
  phone.status = "update required";
  using namespace zolvek::system::notification;
  NotificationSystem system(
      std::make_unique<NotificationCorvoAndroidSender>(NotificationChannelSettings{"c"}));
  system.InitializePushNotifications();
  EXPECT_FALSE(system.IsReadyForPushNotifications());
  phone._tokenReceived("t");
  EXPECT_EQ(system.PlayerTokenForPush(), "");
  system.ChangeLocalNotificationsTo(
      {{{"Title", "Text", "large", "small"}, engine::TimeSpan::FromSeconds(90)}});
  system.ScheduleLocalNotifications();
  system.ScheduleLocalNotifications();
  EXPECT_EQ(phone.scheduled.size(), 2u);
  EXPECT_TRUE(log.Has("Send in 90 seconds the notification : \nTitle : Title\nContent : Text\nIcon:large"));
}

}  // namespace
