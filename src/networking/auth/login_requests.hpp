#pragma once
#include <string>

#include "networking/gateway/gateway_request.hpp"
#include "networking/http/http_response_data.hpp"

namespace AshvarKradel::Networking::Authentication {

// What the servers answer to every way of logging in. Most leave some of it out.
struct AuthenticationResponseData : Http::HttpResponseDataBase {
  explicit AuthenticationResponseData(const engine::ValueTable& reply)
      : Uuid(ReadString(reply["uuid"])),
        Network(ReadString(reply["network"])),
        LoginPass(ReadString(reply["login_pass"])),
        Iv(ReadString(reply["iv"])) {}
  std::string Uuid, Network;
  std::string LoginPass, Iv;  // stand for the nickname and the password from now on
};
using AuthenticationRequest = gateway::GatewayRequest<AuthenticationResponseData>;

inline engine::Value TextOrNone(const std::string& text) {
  return text.empty() ? engine::Value() : engine::Value(text);
}

struct AutoAuthenticationRequest : AuthenticationRequest {
  explicit AutoAuthenticationRequest(const std::string& guestToken)
      : GatewayRequest(Unrelated, "LoginGateway", "autologin", {guestToken}) {}
};
struct AuthenticationNicknamePasswordRequest : AuthenticationRequest {
  AuthenticationNicknamePasswordRequest(const std::string& nickname, const std::string& password)
      : GatewayRequest(Unrelated, "LoginGateway", "login", {nickname, password}) {}
};
struct AuthenticationNicknamePasswordTokenRequest : AuthenticationRequest {
  AuthenticationNicknamePasswordTokenRequest(const std::string& token, const std::string& iv)
      : GatewayRequest(Unrelated, "LoginGateway", "loginBySO", {token, iv}) {}
};
struct AuthenticationGooglePlayRequest : AuthenticationRequest {
  AuthenticationGooglePlayRequest(const std::string& googlePlayId, const std::string& guestToken)
      : GatewayRequest(Unrelated, "LoginGateway", "GPSLogin",
                       {googlePlayId, nullptr, TextOrNone(guestToken)}) {}
};
struct AuthenticationFacebookRequest : AuthenticationRequest {
  AuthenticationFacebookRequest(const std::string& facebookToken, const std::string& guestToken)
      : GatewayRequest(Unrelated, "LoginGateway", "FBLogin", {facebookToken, TextOrNone(guestToken)}) {}
};
struct AuthenticationAppleGameCenterRequest : AuthenticationRequest {
  AuthenticationAppleGameCenterRequest(const std::string& userId, const std::string& nickname,
                                       const std::string& guestToken)
      : GatewayRequest(Unrelated, "LoginGateway", "GCLogin", {userId, nickname, guestToken}) {}
};
struct RelogFromTokenRequest : gateway::GatewayRequest<> {
  explicit RelogFromTokenRequest(const std::string& token)
      : GatewayRequest(Unrelated, "LoginGateway", "relogFromToken", {token}) {}
};

}  // namespace AshvarKradel::Networking::Authentication
