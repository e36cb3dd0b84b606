/*
 * Runs the log-in from the first frame to the switch to loading the game's data. At the start it
 * tries the remembered method, then a login taken over from the Flash version, and otherwise shows
 * the choice page. The buttons lead to one service operation each, which Follow or Register awaits
 * in a routine held in _login. Both end in ShowAuthenticationResult or ShowError, which undo what
 * ShowConnectingPopup has set up. The reconnection service is off during all this and comes on
 * only after a success.
 */
#include "login/authentication_controller.hpp"

#include "engine/platform/platform.hpp"
#include "engine/storage/preferences.hpp"
#include "login/background.hpp"
#include "login/pages/choice_page.hpp"
#include "login/pages/play_now_page.hpp"
#include "login/pages/register_page.hpp"
#include "networking/auth/i_authentication_service.hpp"
#include "networking/auth/register_operation.hpp"
#include "networking/gateway/i_reconnection_service.hpp"
#include "system/scene/context_scenes.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "system/scene/registration.hpp"
#include "system/screens/controllers/context_parameter.hpp"
#include "system/screens/show.hpp"
#include "ui/shared/sign_in.hpp"

using namespace zolvek::controller;
using engine::Routine;
using zolvek::system::scene::TypedScene;
using zolvek::ui::ShowScene;
using Self = AuthenticationController;

static constexpr const char* kFlashImported = "flash_imported";
static constexpr double kSecondsOfError = 2;

void AuthenticationController::OnPreparation() {
  // Makes the controller known under its own type; OnDestroy takes it out again, so the registry
  // keeps no pointer to a destroyed object.
  zolvek::system::Register<AuthenticationController>(this);
}

void AuthenticationController::OnDestroy() {
  zolvek::system::Unregister<AuthenticationController>(this);
}

void AuthenticationController::OnReady() {
  // The buttons are linked before any page is shown, and reconnection is off before the first
  // attempt starts, so the two do not log in side by side.
  LinkPages();
  ShowScene(*_authenticationBackgroundScene);
  _reconnectionService->SetIsActivated(false);
  StartRoutine(AutoAuthenticate());
}

// ---- the pages

void AuthenticationController::LinkPages() {
  // Several pages share one handler for the same way of logging in, so the guard against a second
  // log-in sits in the handlers and not in the pages.
  auto& choice = *_authenticationRegisterOrPlayPage;
  choice.OnPlayNowButtonClick.Add(this, &Self::OnPlayNowButtonClick);
  choice.OnPlayButtonClick.Add(this, &Self::OnPlayPageRouteButtonClick);
  choice.OnRegisterButtonClick.Add(this, &Self::OnRegisterButtonClick);
  choice.OnRegisterWithFacebookButtonClick.Add(this, &Self::RegisterWithFacebook);
  choice.OnRegisterWithGoogleButtonClick.Add(this, &Self::RegisterWithGooglePlay);
  choice.OnRegisterWithIOSGameCenterButtonClick.Add(this, &Self::RegisterWithIOSGameCenter);

  auto& playNow = *_authenticationPlayNowPage;
  playNow.OnCloseButtonClick.Add(this, &Self::OnPlayNowPageCloseButtonClick);
  playNow.OnPlayNowButtonClick.Add(this, &Self::AuthenticateByToken);
  playNow.OnLoginButtonClick.Add(this, &Self::OnLoginButtonClick);
  playNow.OnConnectFacebookButonClick.Add(this, &Self::RegisterWithFacebook);
  playNow.OnConnectGoogleButonClick.Add(this, &Self::RegisterWithGooglePlay);
  playNow.OnConnectIOSGameCenterButonClick.Add(this, &Self::RegisterWithIOSGameCenter);

  auto& newAccount = *_authenticationRegisterPage;
  newAccount.OnCloseButtonClick.Add(this, &Self::OnRegisterPageCloseButtonClick);
  newAccount.OnRegisterButtonClick.Add(this, &Self::OnRegisterWithNicknamePassword);
  newAccount.OnRegisterWithFacebookButtonClick.Add(this, &Self::RegisterWithFacebook);
  newAccount.OnRegisterWithGoogleButtonClick.Add(this, &Self::RegisterWithGooglePlay);
  newAccount.OnRegisterWithIOSGameCenterButtonClick.Add(this, &Self::RegisterWithIOSGameCenter);
}

void AuthenticationController::OnRegisterButtonClick() {
  ShowScene(*_authenticationRegisterPageScene);
}

void AuthenticationController::OnPlayPageRouteButtonClick() {
  ShowScene(*_authenticationPlayNowPageScene);
}

void AuthenticationController::LeaveForChoice(TypedScene* page) {
  // The choice is shown before the page is hidden, so there is no moment without either.
  ShowScene(*_authenticationRegisterOrPlayPageScene);
  zolvek::ui::HideScene(*page);
}

// ---- as last time

Routine AuthenticationController::AutoAuthenticate() {
  co_await engine::NextFrame();
  // The import is tried only where no method is remembered. The question is then asked anew,
  // because only a method the service now names can be used; without one the choice page follows.
  if (!CanAutoAuthenticate() && ImportFlashLogin()) co_await engine::NextFrame();
  if (CanAutoAuthenticate()) {
    ShowConnectingPopup();
    // A session that was lost meanwhile may be on its way back by itself.
    while (_authenticationService->IsAuthenticating()) co_await engine::NextFrame();
    // The result is followed in a routine of its own. This one ends here, and from now on _login
    // keeps the buttons from starting another log-in.
    Follow(_authenticationService->AutoAuthenticate());
    co_return;
  }
  co_await engine::NextFrame();
  ShowScene(*_authenticationRegisterOrPlayPageScene);
}

bool AuthenticationController::CanAutoAuthenticate() const {
  // An empty name means that no method is remembered.
  return !_authenticationService->AutoAuthenticationMethod().empty();
}

// Once only: else a player who has logged out would be logged in again.
bool AuthenticationController::ImportFlashLogin() {
  if (engine::preferences::GetInt(kFlashImported) > 0) return false;
  // The mark is set only after a login was found, so a start that finds none looks again next
  // time.
  if (!_authenticationService->TryLoadFlashVersionLogin()) return false;
  engine::preferences::Set(kFlashImported, 1);
  return true;
}

// ---- as the player chooses

bool AuthenticationController::IsBusy() const {
  // Both are needed: the service may be authenticating without this class, and _login runs on
  // after the service is done, until an error has been read.
  return _login.Running() || _authenticationService->IsAuthenticating();
}

// Where the log-in of last time has just failed, it is tried again: nobody becomes a guest by accident.
void AuthenticationController::OnPlayNowButtonClick() {
  if (IsBusy()) return;
  if (!CanAutoAuthenticate()) {
    AuthenticateByToken();
    return;
  }
  ShowConnectingPopup();
  Follow(_authenticationService->AutoAuthenticate());
}

engine::RoutineHandle AuthenticationController::AuthenticateByToken() {
  // The caller gets the handle of the log-in already running and can wait for that one instead.
  if (IsBusy()) return _login;
  ShowConnectingPopup();
  return Follow(_authenticationService->AuthenticateByToken());
}

engine::RoutineHandle AuthenticationController::AuthenticateByNicknamePassword() {
  if (IsBusy()) return _login;
  ShowConnectingPopup();
  // The fields are read at the moment of the click; what is typed later does not change this
  // attempt.
  auto& page = _authenticationPlayNowPage->RegisterPlayNowCanvas();
  return Follow(_authenticationService->AuthenticateByNicknamePassword(page.Nickname(), page.Password()));
}

void AuthenticationController::RegisterWithFacebook() {
  if (IsBusy() || !zolvek::ui::CanSignIn(engine::Platform::Current().Facebook())) return;
  Login login = _authenticationService->AuthenticateByFacebook();
  ShowConnectingPopup();
  Follow(login);
}

void AuthenticationController::RegisterWithGooglePlay() {
  if (IsBusy() || !zolvek::ui::CanSignIn(engine::Platform::Current().GooglePlay())) return;
  ShowConnectingPopup();
  Follow(_authenticationService->AuthenticateByGooglePlay());
}

void AuthenticationController::RegisterWithIOSGameCenter() {
  if (IsBusy()) return;
  ShowConnectingPopup();
  Follow(_authenticationService->AuthenticateByAppleGameCenter());
}

void AuthenticationController::OnRegisterWithNicknamePassword() {
  // Not started through Follow, because a registration may need a log-in as its second step.
  // _login covers both, so no button gets in between.
  if (!IsBusy()) _login = StartRoutine(Register());
}

// Once an answer was lost, a name may be taken because the account is there.
Routine AuthenticationController::Register() {
  ShowConnectingPopup();
  // One copy serves for the registration and for the log-in that may follow, even if the fields
  // change meanwhile.
  Credentials credentials = _authenticationRegisterPage->GetCredentials();
  auto registration = _authenticationService->RegisterWithCredentials(
      credentials, _authenticationRegisterPage->DoesWantOffersByMail());
  co_await registration;
  // From here on login is the operation whose result counts: the registration itself, or the
  // log-in that takes its place below.
  Login login = registration;
  bool hasAnswer = registration->Request().HasAnswer();
  // The exchange reads whether the attempt before was lost and notes whether this one is. First
  // try without an answer: it yields false and stores true. Second try refused: it yields true and
  // stores false, so the same name and password are tried as a log-in. A first try that is refused
  // yields false and goes straight to its error.
  if (std::exchange(_isRegistrationLost, !hasAnswer) && hasAnswer && !registration->Success()) {
    login =
        _authenticationService->AuthenticateByNicknamePassword(credentials.Nickname, credentials.Password);
    co_await login;
  }
  std::string reason = registration->Request().Response().Error.value_or("");
  // The success of the log-in outweighs the registration's refusal. If both fail, the player sees
  // why the registration was refused; without a reason the general messages are used.
  bool isRefused = !login->Success() && !reason.empty();
  Routine result = isRefused ? ShowError({reason, reason}) : ShowAuthenticationResult(login);
  co_await result;
}

// ---- how it goes

void AuthenticationController::ShowConnectingPopup() {
  _wait = zolvek::ui::popup::ShowWait(_connectingKey);
  // Whoever calls this must end in ShowAuthenticationResult or ShowError, where the handler is
  // removed again. Otherwise later steps would still bring up the popup.
  _authenticationService->OnAuthenticationChangeStep().Add(this, &Self::ChangeInformationOnPopup);
}

void AuthenticationController::ChangeInformationOnPopup(const std::string& informationStep) {
  // The step fills both places of the pair, where _connectingKey has a key and its French text.
  _wait = zolvek::ui::popup::ShowWait({informationStep, informationStep});
}

engine::RoutineHandle AuthenticationController::Follow(Login login) {
  return _login = StartRoutine(ShowAuthenticationResult(std::move(login)));
}

Routine AuthenticationController::ShowAuthenticationResult(Login login) {
  co_await login;
  if (!login->Success()) {
    // A server that was reached has refused the login; one that was not says nothing about it, so
    // the player is told about the connection instead.
    Routine error =
        ShowError(_authenticationService->HasReachedServer() ? _incorrectLogin : _connectionErrorKey);
    co_await error;
    co_return;
  }
  // ShowError removes the handler on the other path. Here it must go before the switch, so that no
  // later step opens the popup over the next scenes.
  _authenticationService->OnAuthenticationChangeStep().Remove(this, &Self::ChangeInformationOnPopup);
  zolvek::system::Get<zolvek::system::scene::ISceneSwitcherSystem>()->SwitchToContext(
      *_gameDataLoadingContext);
  // These parameters live outside the controller, so the tab and the counters of an earlier
  // session would otherwise still be there in the menu.
  _footerParameters->Current = zolvek::ui::controller::MenuPages::FIGHT;
  for (auto& tab : _footerParameters->FooterButtons) tab.NotificationAmount = 0;
  using MenuStart = zolvek::ui::controller::StartupContextControllerParameter;
  zolvek::ui::Parameter<MenuStart>().CurrentContext = MenuStart::Context::DEFAULT;
  _reconnectionService->SetIsActivated(true);
}

// A page that lies over the choice stays there, with what the player has typed.
Routine AuthenticationController::ShowError(ServerKey error) {
  _authenticationService->OnAuthenticationChangeStep().Remove(this, &Self::ChangeInformationOnPopup);
  // Takes the place of the connecting message. As this is awaited inside _login, the log-in
  // buttons do nothing for the two seconds it stays.
  _wait = zolvek::ui::popup::ShowWait(error, {.spinner = false});
  co_await engine::Seconds(kSecondsOfError);
  _wait.Hide();
  ShowScene(*_authenticationRegisterOrPlayPageScene);
}

TypedScene& AuthenticationScene() {
  return zolvek::system::scene::SceneAt("login/authentication");
}

void BuildAuthenticationScene(engine::SceneBuilder& scene) {
  auto* controller = zolvek::system::scene::AddPrepared<AuthenticationController>(scene, "authentication");
  // OnReady and the handlers dereference these pointers without a test, so each must be set while
  // the scene is built.
  controller->_authenticationBackgroundScene = &AuthenticationBackgroundScene();
  controller->_authenticationRegisterOrPlayPageScene = &ChoicePageScene();
  controller->_authenticationPlayNowPageScene = &PlayNowPageScene();
  controller->_authenticationRegisterPageScene = &RegisterPageScene();
  controller->_gameDataLoadingContext = &zolvek::system::scene::GameDataLoadingContext();
  controller->_footerParameters =
      &zolvek::ui::Parameter<zolvek::ui::controller::FooterPageServerScenesData>();
  controller->_connectingKey = {"_CONNECTING", "Connexion…"};
  controller->_connectionErrorKey = {"_LOGIN_FAILED",
                                     "Pas de connexion au serveur.\nTon compte est en sécurité."};
  controller->_incorrectLogin = {"_LOGIN_INCORRECT", "Identifiants incorrects"};
}
