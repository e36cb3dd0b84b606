#include "networking/auth/authentication_service.hpp"

#include <stdexcept>

#include "engine/platform/platform.hpp"
#include "engine/storage/preferences.hpp"
#include "networking/auth/credentials.hpp"
#include "networking/auth/link_operations.hpp"
#include "networking/auth/login_operations.hpp"
#include "networking/auth/register_operation.hpp"
#include "networking/gateway/gateway_request_manager.hpp"
#include "networking/http/session.hpp"

namespace AshvarKradel::Networking::Authentication {

using operation::LaunchOperation;

static constexpr const char* kMethod = "auto_log_method";
static constexpr const char* kGuestToken = "auth_token";
static constexpr const char* kPasswordToken = "auth_nickpass_token";
static constexpr const char* kIv = "iv";

void AuthenticationService::OnInitialize() {
  zolvek::system::Register<IAuthenticationService, AuthenticationService>(this);
  _autoAuthenticationMethod = engine::preferences::GetText(prefPrefix + kMethod);
  Load(_authenticationToken, kGuestToken);
  Load(_nicknamePasswordToken, kPasswordToken);
  Load(_iv, kIv);
}

void AuthenticationService::OnStart() {
  engine::Platform& platform = engine::Platform::Current();
  platform.GooglePlay().SetUp();
  if (!platform.Facebook().SetUp()) engine::LogError("Failed to Initialize the Facebook SDK");
}

// ---- what is kept across runs

void AuthenticationService::Load(std::string& member, const char* key) {
  member = engine::preferences::GetText(prefPrefix + key);
  engine::HideInLog(member);
}

void AuthenticationService::Save(std::string& member, const char* key, std::string value) {
  member = std::move(value);
  if (member.empty())
    engine::preferences::Delete(prefPrefix + key);
  else
    engine::preferences::Set(prefPrefix + key, member);
  engine::preferences::Flush();
}

void AuthenticationService::SetAutoAuthenticationMethod(std::string method) {
  Save(_autoAuthenticationMethod, kMethod, std::move(method));
}
void AuthenticationService::SetAuthenticationToken(std::string token) {
  engine::HideInLog(token);
  Save(_authenticationToken, kGuestToken, std::move(token));
}
void AuthenticationService::SetAuthenticationNicknamePasswordToken(std::string token) {
  engine::HideInLog(token);
  Save(_nicknamePasswordToken, kPasswordToken, std::move(token));
}
void AuthenticationService::SetIv(std::string iv) {
  engine::HideInLog(iv);
  Save(_iv, kIv, std::move(iv));
}

void AuthenticationService::SetAuthenticationFromNicknamePasswordToken(std::string loginPass,
                                                                       std::string iv) {
  SetAuthenticationNicknamePasswordToken(std::move(loginPass));
  SetIv(std::move(iv));
  SetAutoAuthenticationMethod(AUTO_AUTHENTICATION_METHOD_NICKNAME_PASSWORD_TOKEN);
  _onSuccess();
}

// ---- logging in and out

template <class T, class... Args>
std::shared_ptr<IAuthenticationOperation> AuthenticationService::LogIn(Args... args) {
  if (IsAuthenticating()) throw std::runtime_error("Already authenticating");
  return LaunchOperation<T>(this, this, _gatewayRequestManager, std::move(args)...);
}

std::shared_ptr<IAutoAuthenticationOperation> AuthenticationService::AutoAuthenticate() {
  return LogIn<AutoAuthenticationOperation>();
}
std::shared_ptr<IAuthenticationBasicTokenOperation> AuthenticationService::AuthenticateByToken() {
  return LogIn<AuthenticationBasicTokenOperation>();
}
std::shared_ptr<IAuthenticationGooglePlayOperation> AuthenticationService::AuthenticateByGooglePlay() {
  return LogIn<AuthenticationGooglePlayOperation>();
}
std::shared_ptr<IAuthenticationFacebookOperation> AuthenticationService::AuthenticateByFacebook() {
  return LogIn<AuthenticationFacebookOperation>();
}
std::shared_ptr<IAuthenticationAppleGameCenterOperation>
AuthenticationService::AuthenticateByAppleGameCenter() {
  return LogIn<AuthenticationAppleGameCenterOperation>();
}
std::shared_ptr<IAuthenticationNicknamePasswordOperation>
AuthenticationService::AuthenticateByNicknamePassword(std::string nickname, std::string password) {
  return LogIn<AuthenticationNicknamePasswordOperation>(std::move(nickname), std::move(password));
}
std::shared_ptr<IAuthenticationNicknamePasswordTokenOperation>
AuthenticationService::AuthenticateByCachedPasswordToken() {
  return LogIn<AuthenticationNicknamePasswordTokenOperation>();
}

void AuthenticationService::Desauthenticate() {
  SetAuthenticationNicknamePasswordToken({});
  SetAutoAuthenticationMethod({});
  SetIv({});
  _state.IsAuthenticated = false;
  Http::DropSession();
  _onDisconnection();
  engine::LogWarning("Disconnect account");
}

// ---- registering and linking

std::shared_ptr<CredentialRegisterOperation> AuthenticationService::RegisterWithCredentials(
    const zolvek::controller::Credentials& credentials, bool hasRegisteredToSpecialOffers) {
  return LaunchOperation<CredentialRegisterOperation>(this, this, _gatewayRequestManager, credentials,
                                                      hasRegisteredToSpecialOffers);
}
std::shared_ptr<ILinkOperationResult> AuthenticationService::LinkGooglePlay() {
  return LaunchOperation<LinkGooglePlayOperation>(this, this, _gatewayRequestManager);
}
std::shared_ptr<ILinkOperationResult> AuthenticationService::LinkFacebook() {
  return LaunchOperation<LinkFacebookOperation>(this, this, _gatewayRequestManager);
}
std::shared_ptr<ILinkOperationResult> AuthenticationService::LinkAppleGameCenter() {
  return LaunchOperation<LinkAppleGameCenterOperation>(this, this, _gatewayRequestManager);
}
std::shared_ptr<ILinkOperationResult> AuthenticationService::LinkMailPassword(std::string mail,
                                                                              std::string password) {
  return LaunchOperation<LinkMailPasswordOperation>(this, this, _gatewayRequestManager, std::move(mail),
                                                    std::move(password));
}

// A guest's account here is never given up for an older one.
bool AuthenticationService::TryLoadFlashVersionLogin() {
  if (engine::Platform::Current().Running() != engine::RunningPlatform::Android) return false;
  FlashLogin found = ReadFlashLogin(_flashLogin);
  if (!found.GuestToken.empty() && _authenticationToken.empty()) SetAuthenticationToken(found.GuestToken);
  if (!found.Iv.empty()) SetIv(found.Iv);
  if (!found.PasswordToken.empty()) SetAuthenticationNicknamePasswordToken(found.PasswordToken);
  if (found.Method.empty()) return false;
  SetAutoAuthenticationMethod(found.Method);
  return true;
}

}  // namespace AshvarKradel::Networking::Authentication
