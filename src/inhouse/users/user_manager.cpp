/*
 * Sends registrations, log-ins and log-outs to a server and turns the replies into events. The
 * three public methods pack their arguments into a table and pass it to Call with the handler for
 * the reply. That handler clears SendedRequest before it raises its event, so a listener that
 * sends the next call does not have its flag wiped afterwards.
 */
#include "inhouse/users/user_manager.hpp"

#include "inhouse/replies.hpp"
#include "networking/vexl/kinds/boxed.hpp"

namespace VEXL {

using engine::Value;

void UserManager::Call(Text method, engine::ValueTable parameter, std::optional<GatewayType> gateway,
                       void (UserManager::*handler)(const Value&)) {
  // A gateway given by the caller counts for this one call; otherwise gatewayType decides.
  IRemoteObject& sender = _www.Of(gateway.value_or(gatewayType));
  SendedRequest = true;
  sender.CallOnce(ServerClass, method, std::move(parameter), {this, handler});
}

void UserManager::Register(Text userName, Text userLogin, Text userPassword, const Value& info,
                           std::optional<GatewayType> gateway) {
  Call(RegisterMethod,
       {{KeyName, userName}, {KeyLogin, userLogin}, {KeyPassword, userPassword}, {KeyData, info}}, gateway,
       &UserManager::OnRegistered);
}

void UserManager::Login(Text login, Text password, Text captcha, const Value& data,
                        std::optional<GatewayType> gateway) {
  Call(LoginMethod, {{KeyLogin, login}, {KeyPassword, password}, {KeyCaptcha, captcha}, {KeyData, data}},
       gateway, &UserManager::OnLoggedIn);
}

void UserManager::Logout(int32_t userId, const Value& data, std::optional<GatewayType> gateway) {
  Call(LogoutMethod, {{KeyId, userId}, {KeyData, data}}, gateway, &UserManager::OnLoggedOut);
}

void UserManager::OnRegistered(const Value& reply) {
  SendedRequest = false;
  OnRegister(IntOf(reply[KeyId]), reply);
}

void UserManager::OnLoggedIn(const Value& reply) {
  SendedRequest = false;
  // A reply that is no table leaves the stored id and captcha as they were.
  if (!reply.IsTable()) return OnLogin(0, reply);
  _userId = IntOf(reply[KeyId]);
  // Replaced only when the reply carries a texture, so an earlier picture stays until a new one
  // comes.
  if (auto* picture = Peek<std::shared_ptr<engine::Texture>>(reply[KeyCaptcha])) _captcha = *picture;
  OnLogin(_userId, reply[KeyData]);
}

void UserManager::OnLoggedOut(const Value& reply) {
  SendedRequest = false;
  OnLogout(IntOf(reply[KeyId]), reply.IsTable() ? reply[KeyData] : reply);
}

}  // namespace VEXL
