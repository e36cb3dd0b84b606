#include "networking/auth/link_operations.hpp"

#include "networking/auth/authentication_service.hpp"
#include "networking/auth/login_requests.hpp"
#include "networking/auth/outside_sign_in.hpp"

namespace AshvarKradel::Networking::Authentication {

using engine::Routine;

LinkGooglePlayRequest::LinkGooglePlayRequest(const std::string& googlePlayId, const std::string& loginToken)
    : GatewayRequest(Unrelated, "LoginGateway", "lierGPS", {googlePlayId, TextOrNone(loginToken)}) {}

LinkOperation::LinkOperation(AuthenticationService* service, operation::GatewayManager manager)
    : _service(service), _gatewayRequestManager(std::move(manager)) {}

Routine LinkOperation::Send(std::shared_ptr<LinkRequest> request) {
  return operation::SendThen(_gatewayRequestManager, request, [this, request] {
    auto& response = request->Response();
    _success = response.Success;
    _message = response.Data ? response.Data->Message : "";
    if (!_success)
      return engine::LogError("Failed to link the account by " + request->Action() + " : " + *_message);
    engine::LogInfo("Linked the account by " + request->Action());
    OnLinked();
  });
}

Routine LinkGooglePlayOperation::Run() {
  engine::OutsideAccount& account = engine::Platform::Current().GooglePlay();
  Routine signIn = SignIn(&account, {});
  co_await signIn;
  if (!account.IsSignedIn()) co_return;
  Routine sent =
      Send(std::make_shared<LinkGooglePlayRequest>(account.UserId(), _service->AuthenticationToken()));
  co_await sent;
}

void LinkGooglePlayOperation::OnLinked() {
  _service->SetAutoAuthenticationMethod(AUTO_AUTHENTICATION_METHOD_GOOGLEPLAY);
}

Routine LinkFacebookOperation::Run() {
  engine::OutsideAccount& account = engine::Platform::Current().Facebook();
  Routine signIn = SignIn(&account, {"public_profile", "user_friends"});
  co_await signIn;
  if (!account.IsSignedIn()) co_return;
  Routine sent = Send(std::make_shared<LinkFacebookRequest>(account.UserId(), false));
  co_await sent;
}

void LinkFacebookOperation::OnLinked() {
  if (_service->AutoAuthenticationMethod() == AUTO_AUTHENTICATION_METHOD_TOKEN)
    _service->SetAutoAuthenticationMethod(AUTO_AUTHENTICATION_METHOD_FACEBOOK);
}

Routine LinkAppleGameCenterOperation::Run() {
  co_await engine::NextFrame();
}

LinkMailPasswordOperation::LinkMailPasswordOperation(AuthenticationService* service,
                                                     operation::GatewayManager manager, std::string mail,
                                                     std::string password)
    : LinkOperation(service, std::move(manager)), _mail(std::move(mail)), _password(std::move(password)) {
  engine::HideInLog(_password);
}

Routine LinkMailPasswordOperation::Run() {
  return Send(std::make_shared<MailPasswordLinkRequest>(_mail, _password));
}

}  // namespace AshvarKradel::Networking::Authentication
