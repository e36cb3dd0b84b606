#pragma once
#include <string>

#include "engine/routine/routine.hpp"

namespace AshvarKradel::Networking::Authentication {

// A log-in under way: wait for it, then read how it went.
struct IAuthenticationOperation : engine::Yieldable {
  virtual bool Success() const = 0;
};
using IAutoAuthenticationOperation = IAuthenticationOperation;
using IAuthenticationBasicTokenOperation = IAuthenticationOperation;
using IAuthenticationGooglePlayOperation = IAuthenticationOperation;
using IAuthenticationFacebookOperation = IAuthenticationOperation;
using IAuthenticationAppleGameCenterOperation = IAuthenticationOperation;
using IAuthenticationNicknamePasswordOperation = IAuthenticationOperation;
using IAuthenticationNicknamePasswordTokenOperation = IAuthenticationOperation;

// The linking of the account to an outside one, or to a mail address.
struct ILinkOperationResult : engine::Yieldable {
  virtual bool Success() const = 0;
  virtual const std::string& Message() const = 0;  // the server's, to show; may be empty
};

}  // namespace AshvarKradel::Networking::Authentication
