#pragma once
#include <memory>
#include <string>

#include "engine/routine/event.hpp"
#include "networking/auth/authentication_results.hpp"

namespace zolvek::controller {
struct Credentials;
}

namespace AshvarKradel::Networking::Authentication {

class CredentialRegisterOperation;

// Logs the player in and remembers how. Tokens and the method are empty when there is none.
struct IAuthenticationService {
  virtual ~IAuthenticationService() = default;

  virtual engine::Event<>& OnAuthenticationSuccess() = 0;
  virtual engine::Event<const std::string& /*reason*/>& OnAuthenticationFailed() = 0;
  virtual engine::Event<>& OnDisconnection() = 0;  // the player's data must go
  virtual engine::Event<const std::string& /*step*/>& OnAuthenticationChangeStep() = 0;

  virtual bool IsAuthenticating() const = 0;
  virtual bool IsAuthenticated() const = 0;
  virtual bool HasReachedServer() const = 0;  // false when the last log-in was left without an answer
  virtual const std::string& Network() const = 0;

  virtual const std::string& AutoAuthenticationMethod() const = 0;
  virtual void SetAutoAuthenticationMethod(std::string method) = 0;
  virtual const std::string& AuthenticationToken() const = 0;  // the guest's
  virtual void SetAuthenticationToken(std::string token) = 0;
  virtual const std::string& AuthenticationNicknamePasswordToken() const = 0;
  virtual void SetAuthenticationNicknamePasswordToken(std::string token) = 0;
  virtual const std::string& Iv() = 0;
  virtual void SetIv(std::string iv) = 0;

  // One log-in at a time: these throw "Already authenticating" while another runs.
  virtual std::shared_ptr<IAutoAuthenticationOperation> AutoAuthenticate() = 0;  // by the stored method
  virtual std::shared_ptr<IAuthenticationBasicTokenOperation> AuthenticateByToken() = 0;
  virtual std::shared_ptr<IAuthenticationGooglePlayOperation> AuthenticateByGooglePlay() = 0;
  virtual std::shared_ptr<IAuthenticationFacebookOperation> AuthenticateByFacebook() = 0;
  virtual std::shared_ptr<IAuthenticationAppleGameCenterOperation> AuthenticateByAppleGameCenter() = 0;
  virtual std::shared_ptr<IAuthenticationNicknamePasswordOperation> AuthenticateByNicknamePassword(
      std::string nickname, std::string password) = 0;
  virtual std::shared_ptr<IAuthenticationNicknamePasswordTokenOperation>
  AuthenticateByCachedPasswordToken() = 0;
  virtual void Desauthenticate() = 0;  // log out; the guest token stays

  virtual std::shared_ptr<CredentialRegisterOperation> RegisterWithCredentials(
      const zolvek::controller::Credentials& credentials, bool hasRegisteredToSpecialOffers) = 0;
  virtual std::shared_ptr<ILinkOperationResult> LinkGooglePlay() = 0;
  virtual std::shared_ptr<ILinkOperationResult> LinkFacebook() = 0;
  virtual std::shared_ptr<ILinkOperationResult> LinkAppleGameCenter() = 0;
  virtual std::shared_ptr<ILinkOperationResult> LinkMailPassword(std::string mail, std::string password) = 0;
  virtual bool TryLoadFlashVersionLogin() = 0;  // true when it found a method to log in by
  virtual void CleanDataConnection() = 0;       // raises OnDisconnection; nothing is forgotten
};

}  // namespace AshvarKradel::Networking::Authentication
