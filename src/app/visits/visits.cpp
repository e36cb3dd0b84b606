#include "app/features.hpp"
#include "app/kit.hpp"
#include "app/visits/pictures.hpp"
#include "system/screens/popups.hpp"

namespace zolvek::app {

// Past a server that does not answer at first.
static void VisitBoot(Visitor& visitor) {
  visitor.TellServer("next=refuse&call=Load_getAnalytics");
  StartClient();
  visitor.WaitForControl("_BTN_RETRY");
  visitor.Save("boot-no-answer");
  visitor.Tap("_BTN_RETRY");
  visitor.Play(2);
  visitor.Save("boot-loading");
}

static void VisitChoice(Visitor& visitor) {
  for (std::string language : {"de", "fr"}) {
    visitor.Tap("flag " + language);
    visitor.WaitForControl("_PLAY_NOW");
    visitor.Save("login-choice-" + language);
  }
}

static void VisitNicknameLogin(Visitor& visitor) {
  visitor.Tap("_HAVE_ACCOUNT");
  visitor.Write("_FIELD_NICKNAME", "Mirelle");
  visitor.Write("_FIELD_PASSWORD", "not hers");
  visitor.Save("login-nickname");
  visitor.Tap("_LOG_IN");
  visitor.WaitForText("_LOGIN_INCORRECT");
  visitor.Save("login-refused");
  visitor.Tap("back");
}

static void VisitRegistration(Visitor& visitor) {
  visitor.Tap("_CREATE_ACCOUNT");
  visitor.Write("_FIELD_NICKNAME", "Mirelle");
  visitor.Tap("_ACCEPT_TERMS");
  visitor.Save("login-register");
  visitor.Tap("_REGISTER");
  visitor.Save("login-register-wrong");
  visitor.Tap("_OK");
  visitor.Tap("back");
}

static void VisitFirstGame(Visitor& visitor) {
  visitor.TellServer("next=refuse&call=Load_get_datas");
  visitor.Tap("_PLAY_NOW");
  visitor.WaitForText("_LOADING_CARDS");
  visitor.Save("login-game-data");
  visitor.WaitForControl("_CONTINUE");
  visitor.Save("menu-hero-name");
  visitor.Tap("_CONTINUE");
  visitor.WaitForControl("_LINK_ACCOUNT");
  visitor.Save("menu");
}

static void VisitAccount(Visitor& visitor) {
  for (auto [button, picture] : {std::pair{"_LINK_ACCOUNT", "account-links"},
                                 {"_MY_NICKNAME", "account-nickname"},
                                 {"_MY_PASSWORD", "account-password"},
                                 {"_MY_MAIL", "account-mail"}}) {
    visitor.Tap(button);
    visitor.Save(picture);
    visitor.Tap("back");
  }
}

static void VisitPopups(Visitor& visitor) {
  using namespace ui::popup;
  Ask({"", "Voulez-vous ajouter {0} à votre liste d’amis ?"}, {}, {"Lysandre"});
  visitor.Save("popup-question");
  TellNoAnswerFromServer();
  visitor.Save("popup-no-answer");
  Tell({"",
        "Cette carte coûte 120 [vorn].\\nVous la gardez pour toujours : elle entre dans votre collection, "
        "et vous pouvez la mettre dans tous vos decks, la faire monter de niveau et lui donner des objets."});
  visitor.Save("popup-long");
  visitor.PressBackKey();

  Wait wait = ShowWait({"", "Connexion en cours"});
  visitor.Save("popup-wait");
  wait = ShowWait();
  visitor.Save("popup-wait-silent");
}

// The server goes away, and comes back wanting a newer client.
static void VisitTrouble(Visitor& visitor) {
  visitor.TellServer("next=cut&call=Game_tick&times=2");
  visitor.Play(20);
  visitor.WaitForText("_CONNECTION_LOST");
  visitor.Save("connection-lost");

  visitor.TellServer("oldest=2000000");
  visitor.Tap("_BTN_RETRY");
  visitor.WaitForText("_UPDATE_TITLE");
  visitor.Save("client-too-old");
  visitor.TellServer("oldest=0");
}

const std::vector<Visit>& Visits() {
  static const std::vector<Visit> visits = {{"the look", VisitKit},
                                            {"the start", VisitBoot},
                                            {"the choice", VisitChoice},
                                            {"the log-in", VisitNicknameLogin},
                                            {"the registration", VisitRegistration},
                                            {"the first game", VisitFirstGame},
                                            {"the account", VisitAccount},
                                            {"the popups", VisitPopups},
                                            {"the trouble", VisitTrouble}};
  return visits;
}

}  // namespace zolvek::app
