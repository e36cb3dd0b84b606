#include "ui/shared/keys.hpp"

#include "data/contents/data_service.hpp"
#include "data/player/local_player_account_service.hpp"
#include "data/variables/i_remote_variable_service.hpp"
#include "system/registry/registry.hpp"

namespace zolvek::ui {

static const AshvarKradel::Player::LocalPlayer& Player() {
  return system::Get<AshvarKradel::Player::LocalPlayerAccountService>()->Player;
}

int32_t OwnedKeys() {
  return Player().Energy + IsKeyOverdue();
}

bool IsKeyOverdue() {
  return Player().Energy < Player().EnergyMax && SecondsForOneKey() > 0 && SecondsUntilKey() <= 1;
}

int64_t SecondsUntilKey() {
  int64_t now = system::Get<AshvarKradel::Data::DataService>()->ServerTime().UnixSeconds();
  return Player().EnergyBeginRegenerationTime + SecondsForOneKey() - now;
}

int64_t SecondsForOneKey() {
  auto variables = system::Get<AshvarKradel::Data::IRemoteVariableService>();
  return int64_t(60) * variables->Get<int32_t>("JOUEUR_ENERGIE_REFILL_TIME", 0);
}

}  // namespace zolvek::ui
