#include "menu/register_menu.hpp"

#include "contracts/menu/scenes.hpp"
#include "menu/account/account_page.hpp"
#include "menu/forms/generic_form.hpp"
#include "menu/hero_name/hero_name_page.hpp"
#include "menu/invalid_version/invalid_version_page.hpp"
#include "menu/plain/plain_menu.hpp"
#include "menu/startup_context_controller.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel {

using namespace zolvek::controller;

void RegisterMenu(zolvek::system::scene::Registration& registration) {
  registration.Scenes(zolvek::system::scene::MainMenuContext(), 0,
                      {{PlainMenuScene(), BuildPlainMenuScene},
                       {AccountPageScene(), BuildAccountPageScene},
                       {GenericFormScene(), BuildGenericFormScene},
                       {HeroNameScene(), BuildHeroNameScene},
                       {InvalidVersionScene(), BuildInvalidVersionScene},
                       {StartupScene(), BuildStartupScene}});
}

}  // namespace AshvarKradel
