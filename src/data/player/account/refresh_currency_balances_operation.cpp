#include "data/player/account/refresh_currency_balances_operation.hpp"

#include "data/player/local_player_account_service.hpp"

void AshvarKradel::Player::RefreshCurrencyBalancesOperation::Apply(
    RetrievePlayerCurrencyBalancesResponseData& data) {
  SoftCurrencyBalance = data.SoftCurrencyBalance;
  HardCurrencyBalance = data.HardCurrencyBalance;
  _account->Player.SetSoftCurrency(SoftCurrencyBalance);
  _account->Player.SetHardCurrency(HardCurrencyBalance);
}
