#include "login/register_login.hpp"

#include "login/authentication_controller.hpp"
#include "login/background.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel {

using zolvek::system::scene::LoginContext;

void RegisterLogin(zolvek::system::scene::Registration& registration) {
  auto &background = zolvek::controller::AuthenticationBackgroundScene(),
       &authentication = AuthenticationScene();
  registration.Scene(background, engine::Layer::Background,
                     zolvek::controller::BuildAuthenticationBackgroundScene);
  registration.Scene(authentication, engine::Layer::Page, BuildAuthenticationScene);
  LoginContext().AddToGroup(0, background);
  LoginContext().AddToGroup(0, authentication);
}

}  // namespace AshvarKradel
