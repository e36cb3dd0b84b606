#include "app/features.hpp"

#include "app/boot/boot_scene.hpp"
#include "app/drawing_order.hpp"
#include "collection/register_collection.hpp"
#include "data/register_data.hpp"
#include "game/register_game.hpp"
#include "login/register_login.hpp"
#include "menu/register_menu.hpp"
#include "modes/register_modes.hpp"
#include "networking/register_networking.hpp"
#include "shop/register_shop.hpp"
#include "social/clans/register_clans.hpp"
#include "social/friends/register_friends.hpp"
#include "system/config/version_overlay.hpp"
#include "system/images/image_manager.hpp"
#include "system/input/back_button_system.hpp"
#include "system/notification/notification_system.hpp"
#include "system/scene/registration.hpp"
#include "system/screens/popups.hpp"
#include "system/sounds/sound_player_system.hpp"
#include "system/text/text_parser.hpp"
#include "tutorial/register_tutorial.hpp"
#include "ui/cards/register_cards.hpp"

namespace zolvek::app {

void RegisterFeatures() {
  auto& registration = system::scene::Registration::Current();
  for (auto* feature : {
           system::scene::RegisterLaunch,
           RegisterTexts,
           system::RegisterBackButton,
           ui::popup::RegisterPopups,
           system::sounds::RegisterSounds,
           version::RegisterVersion,
           RegisterImages,
           system::RegisterNotifications,
           AshvarKradel::Networking::RegisterNetworking,
           AshvarKradel::Data::RegisterData,
           AshvarKradel::RegisterCards,
           AshvarKradel::Collection::RegisterCollection,
           AshvarKradel::Shop::RegisterShop,
           AshvarKradel::RegisterModes,
           AshvarKradel::Social::Friends::RegisterFriends,
           AshvarKradel::RegisterClans,
           AshvarKradel::RegisterGame,
           AshvarKradel::Tutorial::RegisterTutorial,
           RegisterBoot,
           AshvarKradel::RegisterLogin,
           AshvarKradel::RegisterMenu,
       })
    feature(registration);
  SetDrawingOrder();
}

void StartClient() {
  engine::scenes::Load(system::scene::ContextScenesReferencer::Instance()->LaunchScenePath());
}

}  // namespace zolvek::app
