/*
 * Registers the scenes of the log-in, of the loading of game data and of the connection problem,
 * each under its own context and paired with the function that builds it.
 */
#include "login/register_login.hpp"

#include "login/authentication_controller.hpp"
#include "login/background.hpp"
#include "login/connection_problem.hpp"
#include "login/game_data_loader.hpp"
#include "login/pages/choice_page.hpp"
#include "login/pages/play_now_page.hpp"
#include "login/pages/register_page.hpp"
#include "system/scene/context_scenes.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel {

using namespace zolvek::controller;
using namespace zolvek::system::scene;

void RegisterLogin(Registration& registration) {
  registration.Scenes(LoginContext(), 0,
                      {{AuthenticationBackgroundScene(), BuildAuthenticationBackgroundScene},
                       {ChoicePageScene(), BuildChoicePageScene},
                       {PlayNowPageScene(), BuildPlayNowPageScene},
                       {RegisterPageScene(), BuildRegisterPageScene},
                       {AuthenticationScene(), BuildAuthenticationScene}});

  // The background already has its builder from the log-in's list above. Here it is just added to
  // the loading context's group, so the two contexts share one scene instead of registering it
  // twice.
  GameDataLoadingContext().AddToGroup(0, AuthenticationBackgroundScene());
  registration.Scenes(GameDataLoadingContext(), 0, {{GameDataLoadingScene(), BuildGameDataLoadingScene}});

  registration.Scenes(ConnectionProblemContext(), 0,
                      {{ConnectionProblemScene(), BuildConnectionProblemScene}});
}

}  // namespace AshvarKradel
