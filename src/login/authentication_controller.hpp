/*
 * Declares the component that stands between the log-in pages and the authentication service. The
 * pages raise events, the private handlers turn them into operations, and one routine handle tells
 * whether a log-in is under way. Scenes, contexts and messages are set from outside before the
 * component is ready, while the services and pages are reached through the Uses members.
 */
#pragma once
#include "system/names.hpp"
#include "system/registry/uses.hpp"
#include "system/scene/preparing/prepared_component.hpp"
#include "system/screens/footer_page_server_scenes_data.hpp"
#include "system/screens/popups.hpp"

namespace AshvarKradel::operation {
// Named only, as the header needs no more than pointers to it; the source file includes the
// definitions it calls.
struct IOperation;
}
namespace AshvarKradel::Networking {
namespace Authentication {
struct IAuthenticationService;
}
namespace gateway {
struct IReconnectionService;
}
}  // namespace AshvarKradel::Networking
namespace zolvek::controller {
// The three pages in the order of use: the choice, playing at once, and the new account.
class RegisterCanvasUIController;
class RegisterPlayNowUIController;
class RegisterSignInUIController;
}  // namespace zolvek::controller

// Logs the player in as last time, or lets them choose how. A log-in that fails says why and leaves them with
// the pages; one that succeeds leads to the game's data.
class AuthenticationController : public zolvek::system::scene::PreparedComponent {
 public:
  // set in the scene
  zolvek::system::scene::TypedScene *_authenticationBackgroundScene = nullptr,
                                    *_authenticationRegisterOrPlayPageScene = nullptr,
                                    *_authenticationPlayNowPageScene = nullptr,
                                    *_authenticationRegisterPageScene = nullptr;
  // Where a log-in that succeeds leads.
  engine::Ref<zolvek::system::scene::ContextScenes> _gameDataLoadingContext;
  engine::Ref<zolvek::ui::controller::FooterPageServerScenesData> _footerParameters;
  // Shown while waiting, when the server was not reached, and when it was reached but the log-in
  // failed.
  ServerKey _connectingKey, _connectionErrorKey, _incorrectLogin;

  // While one log-in runs, these start no other.
  engine::RoutineHandle AuthenticateByToken();
  // Takes nickname and password from the play-now page, so that page must exist when this is
  // called.
  engine::RoutineHandle AuthenticateByNicknamePassword();
  void RegisterWithFacebook();
  void RegisterWithGooglePlay();
  void RegisterWithIOSGameCenter();
  void OnRegisterWithNicknamePassword();

  // Also listens to the service's steps, which ChangeInformationOnPopup then shows until the
  // log-in has ended.
  void ShowConnectingPopup();
  void ChangeInformationOnPopup(const std::string& informationStep);

  void OnDestroy() override;

 private:
  using Login = std::shared_ptr<AshvarKradel::operation::IOperation>;

  void OnPreparation() override;
  void OnReady() override;
  void LinkPages();

  void OnRegisterButtonClick();
  void OnPlayPageRouteButtonClick();
  void OnRegisterPageCloseButtonClick() { LeaveForChoice(_authenticationRegisterPageScene); }
  void OnPlayNowPageCloseButtonClick() { LeaveForChoice(_authenticationPlayNowPageScene); }
  void OnPlayNowButtonClick();
  // The event has no use for the handle, so it is dropped here.
  void OnLoginButtonClick() { AuthenticateByNicknamePassword(); }
  void LeaveForChoice(zolvek::system::scene::TypedScene* page);

  engine::Routine AutoAuthenticate();
  bool CanAutoAuthenticate() const;
  bool ImportFlashLogin();
  bool IsBusy() const;
  engine::Routine Register();
  // Overwrites _login, so the button handlers ask IsBusy before they come here.
  engine::RoutineHandle Follow(Login login);
  // Awaits the operation itself; one that is already finished may be handed in, as Register does.
  engine::Routine ShowAuthenticationResult(Login login);
  engine::Routine ShowError(ServerKey error);

  Uses<AshvarKradel::Networking::Authentication::IAuthenticationService> _authenticationService;
  Uses<AshvarKradel::Networking::gateway::IReconnectionService> _reconnectionService;
  Uses<zolvek::controller::RegisterCanvasUIController> _authenticationRegisterOrPlayPage;
  Uses<zolvek::controller::RegisterPlayNowUIController> _authenticationPlayNowPage;
  Uses<zolvek::controller::RegisterSignInUIController> _authenticationRegisterPage;
  engine::RoutineHandle _login;      // until its result has been shown
  bool _isRegistrationLost = false;  // the last one had no answer
  zolvek::ui::popup::Wait _wait;
};

zolvek::system::scene::TypedScene& AuthenticationScene();
void BuildAuthenticationScene(engine::SceneBuilder& scene);
