#pragma once
#include <optional>

#include "contracts/shop/booster.hpp"
#include "engine/routine/event.hpp"
#include "networking/operation/operation.hpp"

namespace AshvarKradel::Contents {
struct PlayerBooster;
}

namespace AshvarKradel::Shop {

struct IBuySoftCurrencyOperation : operation::IOperation {
  int32_t NewSoftCurrencyBalance = 0, NewHardCurrencyBalance = 0;
};

using IBuySealFragmentsOperation = operation::IOperation;

struct IBuyEnergyOperation : operation::IOperation {
  int32_t NewEnergyValue = 0, NewEnergyMax = 0, NewEnergyRegeneration = 0;
  int32_t NewHardCurrencyBalance = 0;
};

struct IBuyDailyBoosterOperation : operation::IOperation {
  struct IDailyBooster {
    int32_t PlayerBoosterId = 0, BoosterId = 0, CardId = 0, Booster = 0, Status = 0, Date = 0;
    bool Used = false, Chest = false;
    int32_t OwnedCardId = 0, BoosterType = 0;
    std::string CurrencyType;
    int32_t Price = 0;
    engine::Value Entries;  // a list, or none
    int32_t DiscountCard = 0;
    bool CanRetry = false, Retry = false;
    int32_t Gains = 0, SoftCurrency = 0, HardCurrency = 0, Full = 0, DisplayOpenBooster = 0;
  };
  std::optional<IDailyBooster> Booster;
};

struct IObtainBoosterOperation : operation::IOperation {
  std::shared_ptr<Contents::PlayerBooster> PlayerBooster;
  int32_t SoftCurrencyBalance = 0, HardCurrencyBalance = 0;  // paid, and before the reward
};

struct ACardPurchaseOperation : operation::IOperation {
  engine::Event<const std::string& /*cardId*/> OnPurchaseSuccess;  // the collection has it already
  engine::Event<const std::string& /*groupId*/> OnPurchaseFail;
};

// All that the game's currencies buy in the shop. Operations are under way when they are returned; nothing
// here looks at the player's balance first.
struct IShopService {
  virtual ~IShopService() = default;
  virtual bool LocalPlayerCanBuyHardCurrency() const = 0;  // the highest level of an owned card
  virtual bool LocalPlayerCanBuyCards() const = 0;         // that of a missing one

  virtual const std::vector<Contents::Booster>& OrderedBoostersToDisplay() const = 0;
  virtual const Contents::Booster* FindBoosterFromId(int32_t idBooster) const = 0;  // null: not on sale
  // The booster service hands out what is inside. While one purchase runs, this gives that one.
  virtual std::shared_ptr<IObtainBoosterOperation> BuyBooster(int32_t boosterId) = 0;
  virtual void SeeBooster(int32_t idBooster) = 0;

  // By the id of any level of the card. In hard currency; -1 when it can't be bought.
  virtual int32_t GetPriceForLevel3CardFromCardId(const std::string& cardId) const = 0;
  // Null for an unknown card. The origin is "cardBase" or "unlockTree".
  virtual std::shared_ptr<ACardPurchaseOperation> BuyLvl3Card(const std::string& cardId,
                                                              const std::string& buyOrigin) = 0;

  virtual std::shared_ptr<IBuySoftCurrencyOperation> BuySoftCurrency(int32_t softCurrencyTier) = 0;
  virtual std::shared_ptr<IBuySealFragmentsOperation> BuySealFragments(int32_t sealId, int32_t sealTier) = 0;
  virtual std::shared_ptr<IBuyEnergyOperation> BuyEnergy() = 0;
  virtual std::shared_ptr<IBuyDailyBoosterOperation> BuyDailyBooster() = 0;
};

}  // namespace AshvarKradel::Shop
