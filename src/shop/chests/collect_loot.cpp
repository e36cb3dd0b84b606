#include "shop/chests/collect_loot.hpp"

#include "data/player/local_player_account_service.hpp"
#include "system/registry/registry.hpp"

namespace AshvarKradel::Shop {

void CollectLoot(const zolvek::ui::loot::LootStruct& loot) {
  using zolvek::ui::loot::LootType;
  auto account = zolvek::system::Get<Player::LocalPlayerAccountService>();
  if (loot.Type == LootType::SOFT) account->EarnCurrencies({{currency::Currencies::SOFT, loot.Amount}});
  if (loot.Type == LootType::HARD) account->EarnCurrencies({{currency::Currencies::HARD, loot.Amount}});
  if (loot.Type == LootType::SEAL) account->UpdateAvailableSeals();
}

}  // namespace AshvarKradel::Shop
