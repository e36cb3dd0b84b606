#pragma once
#include "contracts/shop/services/i_shop_service.hpp"
#include "data/service.hpp"

namespace AshvarKradel {
struct Card;
namespace Contents {
struct IBoosterService;
struct ICardService;
}  // namespace Contents
namespace Data {
struct IRemoteVariableService;
}
namespace Player {
class LocalPlayerAccountService;
}
}  // namespace AshvarKradel

namespace AshvarKradel::Shop {

class ShopService : public Service<ShopService, IShopService> {
 public:
  bool LocalPlayerCanBuyHardCurrency() const override { return _canBuyHardCurrency; }
  bool LocalPlayerCanBuyCards() const override { return _canBuyCards; }

  const std::vector<Contents::Booster>& OrderedBoostersToDisplay() const override { return _onSale; }
  const Contents::Booster* FindBoosterFromId(int32_t idBooster) const override;
  std::shared_ptr<IObtainBoosterOperation> BuyBooster(int32_t boosterId) override;
  void SeeBooster(int32_t idBooster) override;

  int32_t GetPriceForLevel3CardFromCardId(const std::string& cardId) const override;
  std::shared_ptr<ACardPurchaseOperation> BuyLvl3Card(const std::string& cardId,
                                                      const std::string& buyOrigin) override;

  std::shared_ptr<IBuySoftCurrencyOperation> BuySoftCurrency(int32_t softCurrencyTier) override;
  std::shared_ptr<IBuySealFragmentsOperation> BuySealFragments(int32_t sealId, int32_t sealTier) override;
  std::shared_ptr<IBuyEnergyOperation> BuyEnergy() override;
  std::shared_ptr<IBuyDailyBoosterOperation> BuyDailyBooster() override;

 private:
  void Start() override;
  void OnDataReceived(const Contents::GetDataResponseData& data) override;
  void OnBoostersUpdated();
  const Card* CardToBuy(const std::string& cardId) const;  // null for an unknown card
  int32_t PriceOf(const Card& cardToBuy) const;
  int32_t PriceOfNew(const Card& cardToBuy) const;

  Uses<Contents::IBoosterService> _boosters;
  Uses<Contents::ICardService> _cards;
  Uses<Player::LocalPlayerAccountService> _account;
  Uses<Data::IRemoteVariableService> _variables;
  std::vector<Contents::Booster> _onSale;
  std::shared_ptr<IObtainBoosterOperation> _boosterPurchase;  // the latest
  bool _canBuyHardCurrency = false, _canBuyCards = false;
};

}  // namespace AshvarKradel::Shop
