#include "data/player/local_player.hpp"

#include "data/contents/records/currency_data.hpp"

namespace AshvarKradel::Player {

CurrencyDescriptor::~CurrencyDescriptor() = default;
AccountBalance::~AccountBalance() = default;

void CurrencyDescriptor::UpdateFrom(const Contents::CurrencyData& currency) {
  Slug = currency.Slug;
  Max = currency.Max;
  Name = currency.Name;
}

void LocalPlayer::SetSoftCurrency(int32_t amount) {
  _softCurrency = amount;
  _onSoftCurrencyChange(amount);
}

void LocalPlayer::SetHardCurrency(int32_t amount) {
  _hardCurrency = amount;
  _onHardCurrencyChange(amount);
}

void LocalPlayer::SetDiceSaverModeFinishTime(int32_t time) {
  _diceSaverModeFinishTime = time;
  OnDiceSaverEndTimeChanged();
}

AccountBalance* LocalPlayer::GetAccountForCurrency(const CurrencyDescriptor* descriptor) {
  for (AccountBalance& balance : AccountBalances)
    if (balance.Currency() == descriptor) return &balance;
  return nullptr;
}

AccountBalance* LocalPlayer::GetAccountForCurrencyId(int32_t currencyId) {
  for (AccountBalance& balance : AccountBalances)
    if (balance.Currency() && balance.Currency()->Id() == currencyId) return &balance;
  return nullptr;
}

bool LocalPlayer::HasAccountForCurrency(const CurrencyDescriptor* descriptor) {
  return GetAccountForCurrency(descriptor) != nullptr;
}

void LocalPlayer::ResetAllBalances() {
  for (AccountBalance& balance : AccountBalances) balance.Balance = 0;
}

}  // namespace AshvarKradel::Player
