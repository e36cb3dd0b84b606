#pragma once
#include <optional>
#include <string>

#include "networking/operation/operation.hpp"

namespace AshvarKradel::Networking::Authentication {

// A log-in under way.
struct IAuthenticationOperation : operation::IOperation {};
using IAutoAuthenticationOperation = IAuthenticationOperation;
using IAuthenticationBasicTokenOperation = IAuthenticationOperation;
using IAuthenticationGooglePlayOperation = IAuthenticationOperation;
using IAuthenticationFacebookOperation = IAuthenticationOperation;
using IAuthenticationAppleGameCenterOperation = IAuthenticationOperation;
using IAuthenticationNicknamePasswordOperation = IAuthenticationOperation;
using IAuthenticationNicknamePasswordTokenOperation = IAuthenticationOperation;

// The linking of the account to an outside one, or to a mail address.
struct ILinkOperationResult : operation::IOperation {
  virtual const std::optional<std::string>& Message() const = 0;  // to show; none when nothing was sent
};

}  // namespace AshvarKradel::Networking::Authentication
