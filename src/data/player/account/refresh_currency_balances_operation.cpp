#include "data/player/account/refresh_currency_balances_operation.hpp"

#include "data/player/local_player_account_service.hpp"

namespace AshvarKradel::Player {

RefreshCurrencyBalancesOperation::RefreshCurrencyBalancesOperation(
    LocalPlayerAccountService* account, operation::GatewayManager manager,
    std::shared_ptr<RetrievePlayerCurrencyBalancesRequest> request)
    : AccountOperation(account, std::move(manager), std::move(request)),
      _softWhenAsked(account->Player.SoftCurrency()),
      _hardWhenAsked(account->Player.HardCurrency()) {}

void RefreshCurrencyBalancesOperation::Apply(RetrievePlayerCurrencyBalancesResponseData& data) {
  SoftCurrencyBalance = data.SoftCurrencyBalance;
  HardCurrencyBalance = data.HardCurrencyBalance;
  LocalPlayer& player = _account->Player;
  if (player.SoftCurrency() != _softWhenAsked || player.HardCurrency() != _hardWhenAsked) {
    _account->RefreshCurrencyBalances();
    return;
  }
  player.SetSoftCurrency(SoftCurrencyBalance);
  player.SetHardCurrency(HardCurrencyBalance);
}

}  // namespace AshvarKradel::Player
