#pragma once
#include <list>
#include <string>
#include <vector>

#include "data/player/account_record.hpp"
#include "engine/routine/event.hpp"
#include "system/images/url_descriptor_async_sprite.hpp"

namespace AshvarKradel::Contents {
struct CurrencyData;
}

namespace AshvarKradel::Player {

// A currency that the game data lists.
class CurrencyDescriptor : public engine::Object {
 public:
  explicit CurrencyDescriptor(int32_t id) : _id(id) {}
  ~CurrencyDescriptor() override;
  int32_t Id() const { return _id; }
  std::string Slug;
  int32_t Max = 0;
  std::string Name;
  void UpdateFrom(const Contents::CurrencyData& currency);

 private:
  int32_t _id;
};

// What the player has of such a currency.
class AccountBalance : public engine::Object {
 public:
  explicit AccountBalance(CurrencyDescriptor* currency) : _currency(currency) {}
  ~AccountBalance() override;
  int32_t Balance = 0;
  const engine::Ref<CurrencyDescriptor>& Currency() const { return _currency; }
  void UpdateBalanceTo(int32_t newBalance) { Balance = newBalance; }
  void Remove(int32_t amount) { Balance -= amount; }

 private:
  engine::Ref<CurrencyDescriptor> _currency;
};

struct ICurrenciesAccount {
  virtual ~ICurrenciesAccount() = default;
  virtual int32_t HardCurrency() const = 0;
  virtual int32_t SoftCurrency() const = 0;
  virtual engine::Event<int32_t /*newAmount*/>& OnHardCurrencyChange() = 0;
  virtual engine::Event<int32_t /*newAmount*/>& OnSoftCurrencyChange() = 0;
  // Null when the player has no account in it.
  virtual AccountBalance* GetAccountForCurrency(const CurrencyDescriptor* descriptor) = 0;
  virtual AccountBalance* GetAccountForCurrencyId(int32_t currencyId) = 0;
  virtual bool HasAccountForCurrency(const CurrencyDescriptor* descriptor) = 0;
};

// The player who is logged in, as far as the client knows.
class LocalPlayer : public engine::Object, public ICurrenciesAccount, public AccountRecord {
 public:
  AccountRecord& Record() { return *this; }
  int32_t Level = 0;
  int32_t Experience = 0, LevelExperienceStart = 0, LevelExperienceEnd = 0;
  int32_t Energy = 0, EnergyMax = 0;        // keys
  int32_t EnergyBeginRegenerationTime = 0;  // in Unix seconds
  int32_t GamesCount() const { return WonGamesCount + LostGamesCount + DrawGamesCount; }
  std::list<AccountBalance> AccountBalances;
  image::UrlDescriptorAsyncSprite Avatar;
  int32_t League = 0, LeaguePoints = 0;

  // Each set raises its event, also when nothing changes.
  int32_t SoftCurrency() const override { return _softCurrency; }
  void SetSoftCurrency(int32_t amount);
  int32_t HardCurrency() const override { return _hardCurrency; }
  void SetHardCurrency(int32_t amount);
  int32_t DiceSaverModeFinishTime() const { return _diceSaverModeFinishTime; }  // in Unix seconds
  void SetDiceSaverModeFinishTime(int32_t time);
  engine::Event<int32_t>& OnHardCurrencyChange() override { return _onHardCurrencyChange; }
  engine::Event<int32_t>& OnSoftCurrencyChange() override { return _onSoftCurrencyChange; }
  engine::Event<> OnDiceSaverEndTimeChanged;

  AccountBalance* GetAccountForCurrency(const CurrencyDescriptor* descriptor) override;
  AccountBalance* GetAccountForCurrencyId(int32_t currencyId) override;
  bool HasAccountForCurrency(const CurrencyDescriptor* descriptor) override;
  void ResetAllBalances();

 private:
  int32_t _softCurrency = 0, _hardCurrency = 0, _diceSaverModeFinishTime = 0;
  engine::Event<int32_t> _onHardCurrencyChange, _onSoftCurrencyChange;
};

// The little that is known of any player.
struct Player {
  int32_t Id = 0;
  std::string Nickname;
  int32_t Level = 0;
  int32_t Experience = 0, LevelExperienceStart = 0, LevelExperienceEnd = 0;
  std::string Avatar;
  int32_t TrohpyCount = 0;
};

}  // namespace AshvarKradel::Player
