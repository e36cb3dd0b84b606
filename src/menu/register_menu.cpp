#include "menu/register_menu.hpp"

#include "contracts/menu/scenes.hpp"
#include "menu/account/account_page.hpp"
#include "menu/community/community_panel.hpp"
#include "menu/footer/footer_page_ui_controller.hpp"
#include "menu/forms/generic_form.hpp"
#include "menu/header/flying_coins.hpp"
#include "menu/header/header_page_ui_controller.hpp"
#include "menu/hero_name/hero_name_page.hpp"
#include "menu/home/banner_service.hpp"
#include "menu/home/fight_page_ui_controller.hpp"
#include "menu/invalid_version/invalid_version_page.hpp"
#include "menu/level_up/popup_level_up.hpp"
#include "menu/options/option_page.hpp"
#include "menu/profile/profile_ui_controller.hpp"
#include "menu/rate/rate_popup.hpp"
#include "menu/settings/option_panel_ui_controller.hpp"
#include "menu/startup/level_up_service.hpp"
#include "menu/startup/startup_scene.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel {

using namespace zolvek::controller;
using zolvek::system::scene::MainMenuContext;

void RegisterMenu(zolvek::system::scene::Registration& registration) {
  registration.Service<Banners::BannerService>();
  registration.Service<Player::LevelUpService>();
  registration.Scenes(MainMenuContext(), 0,
                      {{MenuBackgroundScene(), BuildMenuBackgroundScene},
                       {HomePageScene(), BuildHomePageScene},
                       {FooterScene(), BuildFooterScene},
                       {HeaderScene(), BuildHeaderScene},
                       {FlyingCoinsScene(), BuildFlyingCoinsScene},
                       {HeroNameScene(), BuildHeroNameScene},
                       {InvalidVersionScene(), BuildInvalidVersionScene},
                       {StartupScene(), BuildStartupScene}});
  registration.Scenes(MainMenuContext(), 1,
                      {{LevelUpScene(), zolvek::ui::popupLevelUp::BuildLevelUpScene},
                       {OptionsScene(), BuildOptionsScene},
                       {SettingsScene(), BuildSettingsScene},
                       {CommunityScene(), BuildCommunityScene},
                       {RateScene(), BuildRateScene},
                       {ProfileScene(), BuildProfileScene},
                       {AccountPageScene(), BuildAccountPageScene},
                       {GenericFormScene(), BuildGenericFormScene}});
}

}  // namespace AshvarKradel
