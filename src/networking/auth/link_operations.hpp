#pragma once
#include <string>

#include "networking/auth/authentication_results.hpp"
#include "networking/gateway/gateway_request.hpp"
#include "networking/http/http_response_data.hpp"
#include "networking/operation/waitable_operation.hpp"

namespace AshvarKradel::Networking::Authentication {

class AuthenticationService;

struct LinkResponseData : Http::HttpResponseDataBase {
  explicit LinkResponseData(const engine::ValueTable& reply)
      : Message(ReadString(reply["message"])), Portal(ReadString(reply["portail"])) {}
  std::string Message, Portal;
};
using LinkRequest = gateway::GatewayRequest<LinkResponseData>;

struct LinkGooglePlayRequest : LinkRequest {
  LinkGooglePlayRequest(const std::string& googlePlayId, const std::string& loginToken);
};
struct LinkFacebookRequest : LinkRequest {
  LinkFacebookRequest(const std::string& facebookUserId, bool forced)
      : GatewayRequest(Unrelated, "LoginGateway", "lierFB", {facebookUserId, forced}) {}
};
struct LinkAppleGameCenterRequest : LinkRequest {
  explicit LinkAppleGameCenterRequest(const std::string& userId)
      : GatewayRequest(Unrelated, "LoginGateway", "lierGC", {userId}) {}
};
struct MailPasswordLinkRequest : LinkRequest {
  MailPasswordLinkRequest(const std::string& mail, const std::string& password)
      : GatewayRequest(Unrelated, "LoginGateway", "lierWWW", {password, mail}) {}
};

// Links the player's account to another way of logging in.
class LinkOperation : public operation::Operation<ILinkOperationResult> {
 public:
  LinkOperation(AuthenticationService* service, operation::GatewayManager manager);
  bool Success() const override { return _success; }
  const std::optional<std::string>& Message() const override { return _message; }

 protected:
  engine::Routine Send(std::shared_ptr<LinkRequest> request);
  virtual void OnLinked() {}
  engine::Ref<AuthenticationService> _service;
  std::optional<std::string> _message;

 private:
  operation::GatewayManager _gatewayRequestManager;
  bool _success = false;
};

class LinkGooglePlayOperation : public LinkOperation {
 public:
  using LinkOperation::LinkOperation;

 private:
  engine::Routine Run() override;
  void OnLinked() override;
};

class LinkFacebookOperation : public LinkOperation {
 public:
  using LinkOperation::LinkOperation;

 private:
  engine::Routine Run() override;
  void OnLinked() override;
};

// Not offered on this platform.
class LinkAppleGameCenterOperation : public LinkOperation {
 public:
  using LinkOperation::LinkOperation;

 private:
  engine::Routine Run() override;
};

// The player goes on logging in as before: no token comes with this one that could do it.
class LinkMailPasswordOperation : public LinkOperation {
 public:
  LinkMailPasswordOperation(AuthenticationService* service, operation::GatewayManager manager,
                            std::string mail, std::string password);

 private:
  engine::Routine Run() override;
  std::string _mail, _password;
};

}  // namespace AshvarKradel::Networking::Authentication
