#include "data/player/local_player_account_service.hpp"

#include "system/registry/registry.hpp"

namespace AshvarKradel::Player {

void LocalPlayerAccountService::OnInitialize() {
  zolvek::system::Register<LocalPlayerAccountService>(this);
}

}  // namespace AshvarKradel::Player
