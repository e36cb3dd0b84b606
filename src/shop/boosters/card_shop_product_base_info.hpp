#pragma once
#include <memory>

#include "contracts/shop/booster.hpp"
#include "engine/names.hpp"

namespace zolvek::ui::shop {

struct BoosterInfo {
  int32_t IdBooster = 0;
  std::string Title, ContentDescription;  // text keys
  bool CanBeSelectedInPopup = false;      // what is inside can be looked at
};

// What a tile of the shop shows of its booster.
struct CardShopProductBaseInfo {
  int32_t Version = 0;  // of the picture
  std::shared_ptr<engine::Sprite> Image;
  int32_t Price = 0, OldPrice = 0, PercentReduction = 0;
  bool BuyWithHard = false, HasReduction = false;
  bool HasAlreadyBeenClicked = false;
  shop::BoosterInfo BoosterInfo;
  bool ShouldShowTimer = false;
  engine::DateTime EndTime, TimeBeforePeriodEnds;   // the earliest date: there is none
  int32_t PurchasePerPeriod = 0, PurchaseLeft = 0;  // negative: without a limit
  engine::TimeSpan PeriodTotalTime;

  static CardShopProductBaseInfo FromBooster(const AshvarKradel::Contents::Booster& booster);
};

}  // namespace zolvek::ui::shop
