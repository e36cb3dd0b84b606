#include "shop/boosters/card_shop_product_base_info.hpp"

#include "data/player/price.hpp"

namespace zolvek::ui::shop {

CardShopProductBaseInfo CardShopProductBaseInfo::FromBooster(const AshvarKradel::Contents::Booster& booster) {
  using AshvarKradel::Data::RewardType;
  bool hasOverview = booster.RewardType == RewardType::DEFAULT || booster.RewardType == RewardType::SEALS;
  return {.Version = booster.Version,
          .Price = booster.PriceWithPromotion,
          .OldPrice = booster.PriceOriginal,
          .PercentReduction = booster.Promotion,
          .BuyWithHard = booster.Currency == AshvarKradel::currency::Currency::HARD_CURRENCY_NAME,
          .HasReduction = booster.Promotion > 0,
          .HasAlreadyBeenClicked = !booster.NewBooster,
          .BoosterInfo = {booster.Id, booster.Name, booster.Description, hasOverview},
          .ShouldShowTimer = booster.DisplayTimer,
          .EndTime = booster.EndTime,
          .TimeBeforePeriodEnds = booster.EndPeriodTime,
          .PurchasePerPeriod = booster.PurchasePeriodCount,
          .PurchaseLeft = booster.RemainingPurchases,
          .PeriodTotalTime = booster.PeriodDuration};
}

}  // namespace zolvek::ui::shop
