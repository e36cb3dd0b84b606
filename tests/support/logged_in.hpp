#pragma once
#include "data/contents/data_service.hpp"
#include "data/player/local_player_account_service.hpp"
#include "support/no_exceptions.hpp"
#include "support/online.hpp"
#include "system/names.hpp"
#include "system/registry/message_hub.hpp"
#include "system/sounds/sound_player_system.hpp"

// A client without screens whose player has just logged in. The services of the data room and of the
// collection are there, with the hub and both real-time links, and have the start-up data. So have those of
// further features, which start in the order given:
//   LoggedIn client({RegisterShop, RegisterModes});
//   auto boosters = zolvek::system::Get<IBoosterService>();
struct LoggedIn : Online {
  using Feature = void (*)(zolvek::system::scene::Registration&);
  // A server that is given may have been prepared for the player.
  explicit LoggedIn(std::initializer_list<Feature> features = {},
                    std::shared_ptr<server::GameServer> server = std::make_shared<server::GameServer>());
  void LoadData();      // again
  void LoadMenuData();  // as the menu does when it opens
  // The player's state on the server, to look at or to change.
  void OnServer(const std::function<void(engine::ValueTable& player)>& change);

  NoExceptions exceptions;
  zolvek::system::MessageHub hub;
  zolvek::system::sounds::SoundPlayerSystem* sounds;
  AshvarKradel::Data::DataService* data;
  AshvarKradel::Player::LocalPlayerAccountService* account;
  AshvarKradel::Player::LocalPlayer& player;
};
