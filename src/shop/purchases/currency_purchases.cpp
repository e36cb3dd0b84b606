#include "shop/purchases/currency_purchases.hpp"

#include "data/player/local_player_account_service.hpp"
#include "system/registry/registry.hpp"

namespace AshvarKradel::Shop {

static Player::LocalPlayerAccountService& Account() {
  return *zolvek::system::Get<Player::LocalPlayerAccountService>();
}

void BuySoftCurrencyOperation::Apply(BuySoftCurrencyResponse& data) {
  data.Apply();
  NewSoftCurrencyBalance = Account().Player.SoftCurrency();
  NewHardCurrencyBalance = Account().Player.HardCurrency();
}

void BuySealFragmentsOperation::Apply(BuySealFragmentsResponseData& data) {
  data.Apply();
  Account().UpdateAvailableSeals();
}

void BuyEnergyOperation::Apply(Player::BuyEnergyResponseData& data) {
  Player::LocalPlayer& player = Account().Player;
  if (data.Energy) data.Energy->CopyTo(player);
  Balances{.Hard = data.HardCurrencyBalance}.Apply();
  NewEnergyValue = player.Energy;
  NewEnergyMax = player.EnergyMax;
  NewEnergyRegeneration = player.EnergyBeginRegenerationTime;
  NewHardCurrencyBalance = player.HardCurrency();
}

BuyDailyBoosterResponseData::BuyDailyBoosterResponseData(const engine::ValueTable& reply) {
  const engine::Value& table = reply["booster_en_cours"];
  if (!table.IsTable()) return;
  auto& booster = CurrentBooster.emplace(IBuyDailyBoosterOperation::IDailyBooster());
  ReadFields(table.AsTable(), {{"id", booster.PlayerBoosterId},
                               {"id_booster", booster.BoosterId},
                               {"id_carte", booster.CardId},
                               {"booster", booster.Booster},
                               {"status", booster.Status},
                               {"date", booster.Date},
                               {"utilise", booster.Used},
                               {"coffre", booster.Chest},
                               {"owned", booster.OwnedCardId},
                               {"type", booster.BoosterType},
                               {"monnaie", booster.CurrencyType},
                               {"prix", booster.Price},
                               {"discount_carte", booster.DiscountCard},
                               {"can_retry", booster.CanRetry},
                               {"retry", booster.Retry},
                               {"gains", booster.Gains},
                               {"cash", booster.SoftCurrency},
                               {"coins", booster.HardCurrency},
                               {"full", booster.Full},
                               {"displayOpenBooster", booster.DisplayOpenBooster}});
  if (table["entries"].IsList()) booster.Entries = table["entries"];
}

void BuyDailyBoosterOperation::Apply(BuyDailyBoosterResponseData& data) {
  Booster = data.CurrentBooster;
  if (Booster) Balances{Booster->SoftCurrency, Booster->HardCurrency}.Apply();
}

}  // namespace AshvarKradel::Shop
