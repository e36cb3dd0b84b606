/*
 * Covers what a player does with an account once logged in: naming the hero, linking the account
 * to other sign-ins and changing its details. HeroName starts before the name is chosen, while
 * AccountPages goes through to the settings page first. The tests compare the messages on the
 * screen with the calls the server has heard, since a form that fails its own checks must send
 * nothing.
 */
#include "engine/controls/input_field.hpp"
#include "engine/storage/preferences.hpp"
#include "engine/ui/text.hpp"
#include "menu/settings/option_panel_ui_controller.hpp"
#include "support/whole_client.hpp"
#include "system/registry/registry.hpp"

using server::Fault;

namespace {

struct HeroName : testing::Test, WholeClient {};

TEST_F(HeroName, IsAskedForUntilTheServerTakesIt) {
  server->Do([](server::World& world) { world.players.Add({{"pseudo", "Corvin"}}); });
  Tap("_PLAY_NOW");
  // An empty name is too short, and Corvin belongs to the player added above.
  for (auto [name, refusal] :
       {std::pair("", "_REGISTER_NICKNAME_SHORT"), {"Corvin", "_REGISTER_NICKNAME_TAKEN"}}) {
    Write("_FIELD_NICKNAME", name);
    Tap("_CONTINUE");
    ASSERT_TRUE(Reads(refusal));
    Tap("_OK");
  }

  server->faults.Next(Fault::Garbage, "Player_changePseudo");
  Write("_FIELD_NICKNAME", "Alwen");
  Tap("_CONTINUE");
  ASSERT_TRUE(Reads("_CONNEXION_ERROR"));

  Restart();
  Tap("_CONTINUE");  // with the name that is proposed
  ASSERT_TRUE(ComesHome());
  EXPECT_TRUE(Shows("menu/header/name", OnServer("pseudo").AsText()));
  EXPECT_TRUE(Player().Nickname.starts_with("Héros"));
}

struct AccountPages : testing::Test, WholeClient {
  void SetUp() override {
    ASSERT_TRUE(GoToMenu());
    Tap("_HOME_SETTINGS");
    Wait(1);
    // Forgets the calls made on the way here, so that a test sees its own.
    server->Calls();
  }
  void LinkMail(const char* mail, const char* password) {
    Write("_FIELD_MAIL", mail);
    Write("_FIELD_PASSWORD", password);
    Tap("_LINK_MAIL");
  }
};

TEST_F(AccountPages, ALinkedAccountIsFoundOnAnotherPhone) {
  int32_t id = Player().Id;
  Tap("_LINK_ACCOUNT");
  EXPECT_FALSE(hand.CanTap("IOS GameCenter"));
  Tap("GooglePlay");
  Tap("_LINK_ACCOUNT");  // the page closes when it is done
  LinkMail(kMail, kPassword);
  EXPECT_TRUE(CanTap("_LINK_ACCOUNT"));
  EXPECT_EQ(server->Calls(), (Calls{"LoginGateway_lierGPS", "LoginGateway_lierWWW"}));
  EXPECT_EQ(OnServer("mail"), engine::Value(kMail));

  // Without the preferences the phone no longer knows the player, so the same id can come from the
  // linked sign-in alone.
  engine::preferences::DeleteAll();
  Restart();
  ASSERT_TRUE(GoToMenu(Way::GooglePlay));
  EXPECT_EQ(Player().Id, id);
}

TEST_F(AccountPages, ALinkThatFailsSaysSo) {
  std::string taken;
  server->Do([&](server::World& world) {
    // Another player already holds this phone's Facebook id, so the link is refused once the
    // request gets through.
    world.players.Add({{"facebook", phone.facebook.id}});
    taken = world.Text("_LINK_TAKEN", "fr");
  });
  Tap("_LINK_ACCOUNT");
  phone.facebook.accepts = false;
  Tap("Facebook");
  EXPECT_TRUE(CanTap("_LINK_MAIL")) << "whoever has said no knows it";
  phone.google.isOffered = false;
  Tap("GooglePlay");
  ASSERT_TRUE(Reads("_SIGN_IN_NOT_OFFERED"));
  Tap("_BTN_OK");
  phone.facebook.accepts = true;
  server->faults.Next(Fault::Cut, "LoginGateway_lierFB");
  Tap("Facebook");
  ASSERT_TRUE(Reads("_CONNEXION_ERROR"));
  Tap("_BTN_OK");
  // The cut connection was used up by the attempt before; this one reaches the server, whose own
  // text is shown.
  Tap("Facebook");
  ASSERT_TRUE(Reads(taken));
  Tap("_BTN_OK");

  server->Calls();
  LinkMail("nowhere", "abc");
  EXPECT_TRUE(Reads("_INSCR_ER_EMAIL"));
  Tap("_OK");
  Wait(1);
  EXPECT_EQ(server->Calls(), Calls());

  server->faults.Next(Fault::Garbage, "LoginGateway_lierWWW");
  LinkMail(kMail, kPassword);
  EXPECT_TRUE(Reads("_CONNEXION_ERROR"));
}

TEST_F(AccountPages, TheFormsCheckTheirFieldsAndNeverClaimSuccess) {
  struct Case {
    const char* form;
    std::vector<const char*> typed;
    const char* told;
  };
  Tap("_OPTIONS_SETTINGS");
  // The password form checks the old password, then the length of the new one, then its
  // repetition: "12345" is too short, "123456" is long enough, and "123457" does not match it.
  // Where the fields pass, as with the nickname "Éa", the answer is still _CHANGE_IMPOSSIBLE.
  for (const Case& c : {Case{"_MY_NICKNAME", {"é"}, "_INSCR_ER_PSEUDO"},
                        {"_MY_NICKNAME", {"Éa"}, "_CHANGE_IMPOSSIBLE"},
                        {"_MY_PASSWORD", {"", "123456", "123456"}, "_ERROR_CORESPONDANCE_PASSWORD"},
                        {"_MY_PASSWORD", {"old", "12345", "12345"}, "_INSCR_ER_PASS"},
                        {"_MY_PASSWORD", {"old", "123456", "123457"}, "_INSCR_ER_PASS_MISMATCH"},
                        {"_MY_PASSWORD", {"old", "123456", "123456"}, "_CHANGE_IMPOSSIBLE"},
                        {"_MY_MAIL", {"old", "any"}, "_CHANGE_IMPOSSIBLE"},
                        {"_MY_MAIL", {"", "any"}, "_ERROR_CORESPONDANCE_PASSWORD"},
                        {"_MY_MAIL", {"old", ""}, "_INSCR_ER_EMAIL"}}) {
    SCOPED_TRACE(std::string(c.form) + " " + c.told);
    Tap(c.form);
    engine::scenes::FindAll<engine::InputField>().at(0)->Focus();
    // Enter moves on to the next field and, after the last one, sends the form.
    for (const char* text : c.typed) {
      engine->GetInput().Type(text);
      hand.Press(engine::Key::Enter);
    }
    EXPECT_TRUE(Reads(c.told));
    // The first press closes the message, the second the form, which leaves the settings page
    // ready for the next case.
    PressBackKey();
    EXPECT_FALSE(IsAtHome()) << "the form stays open";
    PressBackKey();
  }
  for (const std::string& call : server->Calls())
    EXPECT_TRUE(call.starts_with("/")) << call;  // a page or a picture
}

TEST_F(AccountPages, ASecondNicknameHasAPrice) {
  using Infos = zolvek::ui::form::InfosGenericForm;
  auto menu = zolvek::system::Get<zolvek::controller::OptionPanelUIController>();
  // The last value decides about the price: with false the change is free although 250 is given,
  // with true the 250 is shown.
  menu->OpenGenericForm({Infos::FormType::USERNAME_CHANGE, 250, false});
  EXPECT_TRUE(CanTap("_CHANGE_PSEUDO_FREE"));
  menu->OpenGenericForm({Infos::FormType::USERNAME_CHANGE, 250, true});
  EXPECT_TRUE(std::ranges::any_of(engine::scenes::FindAll<engine::Text>(), [](auto* text) {
    return text->GetText().starts_with("Changer pour 250 ");
  }));
  // No form belongs to this value, so no input field may be open afterwards, not even one from the
  // form before.
  menu->OpenGenericForm({Infos::FormType(4)});
  EXPECT_TRUE(engine::scenes::FindAll<engine::InputField>().empty());
}

}  // namespace
