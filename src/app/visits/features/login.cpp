/*
 * Pictures the way into the game and what can go wrong there: no answer at the start, a refused
 * password, a lost connection and a client that is too old. The failures are ordered from the test
 * server with TellServer, and each order has to come before the step that is meant to meet it.
 */
#include "app/features.hpp"
#include "app/visits/tour.hpp"

namespace zolvek::app {

// Past a server that does not answer at first.
static void SeeBoot(Visitor& visitor) {
  // The refusal must be in place before StartClient, which is why this visit is registered without
  // a launch.
  visitor.TellServer("next=refuse&call=Load_getAnalytics");
  StartClient();
  visitor.WaitFor("_BTN_RETRY");
  visitor.Save("boot-no-answer");
  visitor.Tap("_BTN_RETRY");
  visitor.Wait(2);
  visitor.Save("boot-loading");
}

static void SeeLoginPages(Visitor& visitor) {
  visitor.WaitFor("_PLAY_NOW");
  visitor.Save("login-choice");
  visitor.Tap("_GOOGLE_PLAY");
  visitor.Save("login-not-offered");
  visitor.Tap("_BTN_OK");

  visitor.Tap("_HAVE_ACCOUNT");
  visitor.Write("_FIELD_NICKNAME_OR_MAIL", "Mirelle");
  visitor.Write("_FIELD_PASSWORD", "not hers");
  visitor.Save("login-nickname");
  visitor.Tap("_LOG_IN");
  visitor.WaitFor("_LOGIN_INCORRECT");
  visitor.Save("login-refused");
  visitor.Tap("back");

  visitor.Tap("_CREATE_ACCOUNT");
  visitor.Write("_FIELD_NICKNAME", "Mirelle");
  visitor.Tap("_ACCEPT_TERMS");
  visitor.Save("login-register");
  // Only the nickname and the terms have been filled in, which leads to the picture of a wrong
  // form.
  visitor.Tap("_REGISTER");
  visitor.Save("login-register-wrong");
}

static void SeeFirstStart(Visitor& visitor) {
  visitor.TellServer("next=refuse&call=Load_get_datas");
  visitor.Tap("_PLAY_NOW");
  visitor.WaitFor("_LOADING_CARDS");
  visitor.Save("login-game-data");
  visitor.WaitFor("_HERO_NAME_TITLE");
  visitor.Save("menu-hero-name");
}

// The server goes away, and comes back wanting a newer client.
static void SeeTrouble(Visitor& visitor) {
  // So many cuts make the retry below fail as well, which brings up the failed log-in.
  visitor.TellServer("next=cut&times=1000");
  visitor.WaitFor("_CONNECTION_LOST");
  visitor.Save("connection-lost");
  visitor.Tap("_BTN_RETRY");
  visitor.WaitFor("_LOGIN_FAILED");
  visitor.Save("login-no-server");
  // Ends the cutting; otherwise the next log-in would not get as far as the version check.
  visitor.TellServer("stop");

  visitor.TellServer("oldest=2000000");
  visitor.Tap("_PLAY_NOW");
  visitor.WaitFor("_UPDATE_TITLE");
  visitor.Save("client-too-old");
}

void VisitLogin(Tour& tour) {
  tour.WithoutLaunch("login/boot", SeeBoot);
  tour.FromLaunch("login/pages", SeeLoginPages);
  tour.FromLaunch("login/first-start", SeeFirstStart);
  tour.FromHome("login/trouble", SeeTrouble);
}

}  // namespace zolvek::app
