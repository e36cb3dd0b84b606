#include "ui/shared/balance.hpp"

#include "contracts/shop/hard_to_product.hpp"
#include "contracts/shop/scenes.hpp"
#include "data/player/local_player_account_service.hpp"
#include "data/variables/i_remote_variable_service.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/controllers/context_parameter.hpp"
#include "system/screens/popups.hpp"
#include "system/screens/show.hpp"

namespace zolvek::ui {

// Who is short may have won the rest on another phone. After a match, the balances lack what is still to be
// shown.
bool CanAfford(AshvarKradel::Price price) {
  using AshvarKradel::currency::Currencies;
  auto account = system::Get<AshvarKradel::Player::LocalPlayerAccountService>();
  if (account->CanPay({price})) return true;
  if (controller::IsInMenu()) account->RefreshCurrencyBalances();
  if (price.Currency == Currencies::HARD) TellNotEnoughVorn();
  if (price.Currency == Currencies::SOFT) OfferCoins();
  return false;
}

void TellNotEnoughVorn() {
  popup::Tell({"_NOT_ENOUGH_VORN", "Tu n’as pas assez de Vorn."});
}

void OfferCoins() {
  auto variables = system::Get<AshvarKradel::Data::IRemoteVariableService>();
  Parameter<controller::HardToProductServerSceneParameter>().SetSoftProductsFromArrayList(
      variables->Get<engine::ValueList>("_CASH_VORN_PALLIER", {}));
  ShowScene(zolvek::controller::CoinsExchangeScene());
}

}  // namespace zolvek::ui
