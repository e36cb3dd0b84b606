#pragma once
#include "data/contents/data_service.hpp"
#include "data/player/local_player_account_service.hpp"
#include "support/online.hpp"
#include "system/sounds/sound_player_system.hpp"

// A client without screens whose player has just logged in; the services of the data room are there, and have
// the start-up data.
struct LoggedIn : Online {
  explicit LoggedIn(std::shared_ptr<server::GameServer> server = std::make_shared<server::GameServer>());
  void LoadData();  // again
  // The player's state on the server, to look at or to change.
  void OnServer(const std::function<void(engine::ValueTable& player)>& change);

  zolvek::system::sounds::SoundPlayerSystem* sounds;
  AshvarKradel::Data::DataService* data;
  AshvarKradel::Player::LocalPlayerAccountService* account;
  AshvarKradel::Player::LocalPlayer& player;
};
