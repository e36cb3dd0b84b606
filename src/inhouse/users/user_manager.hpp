/*
 * Declares a client for accounts whose calls return nothing: results arrive later through three
 * events. The key and method names are plain members that are read at each call, so a change to
 * them takes effect from the next one. The last log-in's id and captcha picture stay readable
 * between calls.
 */
#pragma once
#include <optional>

#include "engine/render/texture.hpp"
#include "inhouse/manager.hpp"

namespace VEXL {

// The library's own accounts, apart from the game's.
class UserManager : public Manager<UserManager> {
 public:
  using Text = const std::string&;
  using UserEvent =
      engine::Event<int32_t, const engine::Value&>;  // the user's id; on a failure 0 and what came
  UserEvent OnRegister;                              // with the whole reply
  UserEvent OnLogin, OnLogout;                       // with its data

  // The same names serve for requests and replies. KeyCaptcha carries the typed text on the way
  // out and a texture on the way back.
  std::string KeyLogin = "login", KeyPassword = "pass", KeyCaptcha = "captcha", KeyData = "data",
              KeyId = "id", KeyName = "username";
  std::string ServerClass = "UserManager";
  std::string RegisterMethod = "Register", LoginMethod = "Login", LogoutMethod = "Logout";
  // Used by the calls that name no gateway of their own.
  GatewayType gatewayType = GatewayType::Www;
  // True from the sending of a call until a reply is handled.
  bool SendedRequest = false;

  void Register(Text userName, Text userLogin, Text userPassword, const engine::Value& info = {},
                std::optional<GatewayType> gateway = {});
  void Login(Text login, Text password, Text captcha, const engine::Value& data = {},
             std::optional<GatewayType> gateway = {});
  void Logout(int32_t userId, const engine::Value& data = {}, std::optional<GatewayType> gateway = {});

  int32_t UserId() const { return _userId; }  // below 1 after a refusal
  const std::shared_ptr<engine::Texture>& captchaTexture() const { return _captcha; }

 private:
  // The handler must clear SendedRequest itself, since Call only sets it.
  void Call(Text method, engine::ValueTable parameter, std::optional<GatewayType> gateway,
            void (UserManager::*handler)(const engine::Value&));
  void OnRegistered(const engine::Value& reply);
  void OnLoggedIn(const engine::Value& reply);
  void OnLoggedOut(const engine::Value& reply);

  KeptSender _www;
  int32_t _userId = 0;
  // Null until a log-in reply has brought a picture.
  std::shared_ptr<engine::Texture> _captcha;
};

}  // namespace VEXL
