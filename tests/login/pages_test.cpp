/*
 * Works the login pages as a player would: registering, logging in, going back, choosing a
 * language. LoginPages starts on the page with the play button and lets a test set up faults or
 * the phone's sign-in services, tap, and compare the message shown with what the server has heard.
 * The test of the older client makes its own WholeClient, because the old files must lie there
 * before it starts, and the last test needs no server.
 */
#include "engine/ui/graphic.hpp"
#include "login/authentication_controller.hpp"
#include "modes/achievements/authenticate_on_click.hpp"
#include "networking/auth/authentication_service.hpp"
#include "support/finger.hpp"
#include "support/peers/older_login.hpp"
#include "support/whole_client.hpp"
#include "system/registry/registry.hpp"
#include "ui/shared/languages/languages_list.hpp"

using AshvarKradel::Networking::Authentication::AuthenticationService;
using server::Fault;

namespace {

struct LoginPages : testing::Test, WholeClient {
  void SetUp() override {
    ASSERT_TRUE(CanTap("_PLAY_NOW"));
    // Reading the calls also forgets them, so those made while starting do not count in a test.
    server->Calls();
  }
  // The chosen one in brackets.
  static std::string Flags() {
    std::string flags;
    for (auto* flag : engine::scenes::FindAll<zolvek::ui::optionInfos::languages::LanguageFlag>()) {
      // Drops the five characters of "flag ", so "flag de" becomes "de". A shorter name would make
      // substr throw.
      std::string language = flag->Owner()->Name().substr(5);
      flags += flag->IsUserLanguagePreference() ? "[" + language + "]" : language + " ";
    }
    return flags;
  }
  static auto Controller() { return zolvek::system::Get<AuthenticationController>(); }
};

TEST_F(LoginPages, TheRegistrationNamesItsFirstMistakeAndSendsNothing) {
  struct Case {
    const char *nickname, *password, *mail, *told;
  };
  Tap("_CREATE_ACCOUNT");
  for (Case c : {Case{"é", "abc", "nowhere", "_INSCR_ER_PSEUDO"},
                 {"Al", "été", "nowhere", "_INSCR_ER_PASS"},
                 {"Al", "abcd", "al.lac", "_INSCR_ER_EMAIL"},
                 {"Al", "abcd", "al@lac", "_INSCR_ER_EMAIL"},
                 {"Al", "abcd", "a@l.wen@lac", "_INSCR_ER_EMAIL"},
                 {"Al", "abcd", "@.", "_INSCR_ER_CGU"}}) {
    Write("_FIELD_NICKNAME", c.nickname);
    Write("_FIELD_PASSWORD", c.password);
    Write("_FIELD_MAIL", c.mail);
    Tap("_REGISTER");
    EXPECT_TRUE(Reads(c.told)) << c.mail << " " << c.told;
    PressBackKey();
  }
  EXPECT_EQ(server->Calls(), Calls());
}

TEST_F(LoginPages, ARefusedRegistrationSaysWhyAndKeepsWhatWasTyped) {
  server->Do([](server::World& world) { world.players.Add({{"pseudo", kNickname}}); });
  Tap("_CREATE_ACCOUNT");
  FillInRegistration();
  Tap("_REGISTER");
  std::string taken;
  server->Do([&](server::World& world) { taken = world.Text("_REGISTER_NICKNAME_TAKEN", "fr"); });
  ASSERT_TRUE(Reads(taken));
  // The message covers the fields for about two seconds: still at 1.9, no longer at 2.1.
  Wait(1.9);
  EXPECT_FALSE(hand.CanTap("_FIELD_NICKNAME"));
  Wait(0.2);
  hand.Write("_FIELD_NICKNAME", "Isaure");
  // The mail and password are not typed again; that the mail reaches the server shows that the
  // form kept them.
  Tap("_REGISTER");
  ASSERT_TRUE(ComesHome());
  EXPECT_EQ(Player().Nickname, "Isaure");
  EXPECT_EQ(OnServer("mail"), engine::Value(kMail));
}

TEST_F(LoginPages, ARegistrationWhoseAnswerWasLostTakesNobodysName) {
  Tap("_CREATE_ACCOUNT");
  FillInRegistration();
  // The server carries out the registration, but its answer is lost. The second attempt must lead
  // to the same player instead of finding the name taken, hence one player at the end.
  server->faults.Next(Fault::HangUp, "LoginGateway_inscription");
  Tap("_REGISTER");
  ASSERT_TRUE(Reads("_LOGIN_FAILED"));
  Tap("_REGISTER");
  ASSERT_TRUE(ComesHome());
  EXPECT_EQ(Player().Nickname, kNickname);
  EXPECT_EQ(PlayersOnServer(), 1u);
}

TEST_F(LoginPages, ARefusalIsToldFromAMissingAnswer) {
  Tap("_HAVE_ACCOUNT");
  Tap("_FIELD_NICKNAME_OR_MAIL");
  hand.Press(engine::Key::Tab);  // to the password
  hand.Press(engine::Key::Enter);
  EXPECT_TRUE(Reads("_LOGIN_INCORRECT"));
  // Now the answer is missing, which has to read as a failure and not as wrong details.
  server->faults.Next(Fault::Cut);
  Tap("_LOG_IN");
  EXPECT_TRUE(Reads("_LOGIN_FAILED"));
  for (const char* way : {"_GOOGLE_PLAY", "_FACEBOOK", "_PLAY_AS_GUEST"}) {
    server->faults.Next(Fault::Refuse);
    Tap(way);
    EXPECT_TRUE(Reads("_LOGIN_INCORRECT")) << way;
  }
  Tap("_PLAY_AS_GUEST");
  EXPECT_TRUE(CanTap("_CONTINUE"));
}

TEST_F(LoginPages, BackLeadsToTheChoice) {
  for (const char* page : {"_HAVE_ACCOUNT", "_CREATE_ACCOUNT"}) {
    Tap(page);
    EXPECT_FALSE(hand.CanTap("_PLAY_NOW"));
    EXPECT_TRUE(CanTap("_GOOGLE_PLAY") && !hand.Reads("_GAME_CENTER"));
    Tap("back");
    Tap(page);
    PressBackKey();
    EXPECT_TRUE(hand.CanTap("_PLAY_NOW")) << page;
  }
  PressBackKey();
  EXPECT_TRUE(hand.Reads("_QUITTER_JEU"));
}

TEST_F(LoginPages, OneLoginRunsAtATime) {
  // No step is taken between these five, so the first is still running when the others come, and
  // the server hears a single login call.
  Controller()->AuthenticateByToken();
  Controller()->AuthenticateByToken();
  Controller()->AuthenticateByNicknamePassword();
  Controller()->RegisterWithGooglePlay();
  Controller()->OnRegisterWithNicknamePassword();
  ASSERT_TRUE(CanTap("_CONTINUE"));
  EXPECT_EQ(
      std::ranges::count_if(server->Calls(), [](auto& call) { return call.starts_with("LoginGateway"); }), 1);
}

TEST_F(LoginPages, ARefusedSignInIsNoSuccessAfterAnEarlierOne) {
  ASSERT_TRUE(GoToMenu(Way::GooglePlay));
  // From here on the phone refuses what it accepted before. The retry must ask it afresh, and
  // since the faults are stopped by then, the message has to be the refusal and not a lost
  // connection.
  phone.google.signedIn = phone.google.accepts = false;
  server->faults.Next(Fault::Cut, "", 1000);
  WaitFor("_CONNECTION_LOST");
  server->faults.Stop();
  Tap("_BTN_RETRY");
  EXPECT_TRUE(Reads("_LOGIN_INCORRECT")) << "the server is there";
  EXPECT_TRUE(CanTap("_PLAY_NOW"));
}

TEST_F(LoginPages, ASignInThatTheDeviceDoesNotOfferIsNotTried) {
  phone.google.isOffered = phone.facebook.isOffered = false;
  for (const char* way : {"_GOOGLE_PLAY", "_FACEBOOK"}) {
    Tap(way);
    EXPECT_TRUE(Reads("_SIGN_IN_NOT_OFFERED")) << way;
    Tap("_BTN_OK");
  }
}

TEST_F(LoginPages, PlayingOnAfterAFailureMakesNobodyAGuest) {
  ASSERT_TRUE(GoToMenu(Way::Nickname));
  int32_t id = Player().Id;
  // The login of the known player fails once. Tapping play must then bring back the same id and
  // not register a new guest.
  server->faults.Next(Fault::Cut, "LoginGateway_loginBySO");
  Restart();
  Tap("_PLAY_NOW");
  ASSERT_TRUE(ComesHome());
  EXPECT_EQ(Player().Id, id);
}

TEST_F(LoginPages, TheTermsOfUseOpenInTheBrowser) {
  Tap("_CREATE_ACCOUNT");
  Tap("_READ_TERMS");
  EXPECT_EQ(phone.opened, Calls{server->Url() + "policies/tos_fr.pdf"});
}

TEST_F(LoginPages, AFlagChangesTheLanguageOnceItsTextsHaveCome) {
  server->Do([](server::World& world) {
    auto language = [](const char* code, const char* flag) {
      return engine::Value::Table({{"langToLoad", code}, {"code", flag}});
    };
    // Two of the six entries are dropped, the one without "langToLoad" and the 7. An unknown flag
    // does not matter, so "de" stays. "fr" appears twice, but just the first is marked as chosen.
    world.data["defines"].AsTable().Set(
        "LANGUES",
        engine::Value::List({language("fr", "fr"), engine::Value::Table({{"code", "it"}}), 7,
                             language("us", "gb"), language("de", "no flag"), language("fr", "ca")}));
  });
  Restart();
  ASSERT_TRUE(CanTap("_PLAY_NOW"));
  EXPECT_EQ(Flags(), "[fr]us de fr ");

  Tap("flag de");
  EXPECT_TRUE(hand.Reads("_LOADING") && !hand.CanTap("_PLAY_NOW"));
  ASSERT_TRUE(CanTap("_PLAY_NOW"));
  EXPECT_EQ(Flags(), "fr us [de]fr ");

  // The texts never come in readable form, so German stays chosen and the loading message has to
  // go away.
  server->faults.Next(Fault::Garbage, "/i18n/toXML.php", 5);
  Tap("flag us");
  ASSERT_TRUE(CanTap("_PLAY_NOW"));
  EXPECT_EQ(Flags(), "fr us [de]fr ");
  EXPECT_FALSE(hand.Reads("_LOADING"));
}

TEST(OlderClient, ItsPlayerIsLoggedInOnceWithoutBeingAsked) {
  using older_login::Entry;
  std::string root = engine::files::PersistentFolder() + "/";
  older_login::Leave(root, Entry("uuid2", "old-guest") + Entry("autoLog", "mobile"));
  WholeClient client;
  ASSERT_TRUE(StepUntil([] { return !engine::scenes::FindAll<AuthenticationService>().empty(); }));
  // Set as soon as the service exists, so that it looks for the old login under this root.
  engine::scenes::FindAll<AuthenticationService>()[0]->_flashLogin = {{root}, "old.id", "old.name"};

  client.Tap("_CONTINUE");
  EXPECT_EQ(client.OnServer("uuid"), engine::Value("old-guest"));
  // The old login has been used up: after logging out the player gets the choice and is not logged
  // in by it again.
  client.LogOut();
  EXPECT_TRUE(client.CanTap("_PLAY_NOW"));
}

TEST(AuthenticateOnClick, SignsInToTheAchievements) {
  Phone phone;
  engine::Engine engine;
  auto* area = engine::Make<engine::Graphic>(engine::NewSceneObject("page"));
  engine::Add<AuthenticateOnClick>(area)->_launcher =
      engine::Add<zolvek::system::SystemLauncherWrapper>(area);
  engine.Step(0);
  engine::Vector2 middle = PlaceOf(area->Owner()).Center();
  Finger().Tap(middle.x, middle.y);
  EXPECT_TRUE(phone.google.signedIn);
}

}  // namespace
