#include "networking/auth/register_operation.hpp"

#include "networking/auth/authentication_service.hpp"
#include "networking/auth/credentials.hpp"

namespace AshvarKradel::Networking::Authentication {

CredentialRegisterOperation::CredentialRegisterOperation(AuthenticationService* service,
                                                         operation::GatewayManager manager,
                                                         const zolvek::controller::Credentials& credentials,
                                                         bool hasRegisteredToSpecialOffers)
    : WaitableOperation(std::move(manager), std::make_shared<RegisterRequest>(
                                                credentials.Nickname, credentials.Password, credentials.Mail,
                                                hasRegisteredToSpecialOffers, true)),
      _authenticationService(service) {
  engine::HideInLog(credentials.Password);
  service->_state.IsAuthenticated = false;
  service->_state.IsAuthenticating = true;
}

void CredentialRegisterOperation::OnResponse(const Response& response) {
  _authenticationService->_state.HasReachedServer = Request().HasAnswer();
  if (!response.Success) return _authenticationService->OnAuthenticationFailed()("Failed");
  _authenticationService->_state.IsAuthenticated = true;
  _authenticationService->SetAuthenticationFromNicknamePasswordToken(response.Data->LoginPass,
                                                                     response.Data->Iv);
}

void CredentialRegisterOperation::OnEnd() {
  _authenticationService->_state.IsAuthenticating = false;
}

}  // namespace AshvarKradel::Networking::Authentication
