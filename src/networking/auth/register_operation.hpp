#pragma once
#include <string>

#include "networking/http/http_response_data.hpp"
#include "networking/operation/waitable_operation.hpp"

namespace zolvek::controller {
struct Credentials;
}

namespace AshvarKradel::Networking::Authentication {

class AuthenticationService;

struct RegisterResponseData : Http::HttpResponseDataBase {
  explicit RegisterResponseData(const engine::ValueTable& reply)
      : LoginPass(ReadString(reply["login_pass"])),
        Iv(ReadString(reply["iv"])),
        Registered(ReadBool(reply["inscription"])) {}
  std::string LoginPass, Iv;
  bool Registered;
};

struct RegisterRequest : gateway::GatewayRequest<RegisterResponseData> {
  RegisterRequest(const std::string& nickname, const std::string& password, const std::string& mail,
                  bool optin, bool cguAccepted)
      : GatewayRequest(Unrelated, "LoginGateway", "inscription",
                       {nickname, password, mail, optin, cguAccepted}) {}
};

// Makes a new account and logs the player in. The server's reason for a refusal stays in the response.
class CredentialRegisterOperation : public operation::WaitableOperation<RegisterResponseData> {
 public:
  CredentialRegisterOperation(AuthenticationService* service, operation::GatewayManager manager,
                              const zolvek::controller::Credentials& credentials,
                              bool hasRegisteredToSpecialOffers);

 private:
  void OnResponse(const Response& response) override;
  void OnEnd() override;
  engine::Ref<AuthenticationService> _authenticationService;
};

}  // namespace AshvarKradel::Networking::Authentication
