#pragma once
#include "networking/http/fields.hpp"

namespace AshvarKradel::Contents {

// A booster on sale. All times are in Unix seconds.
struct BoosterData {
  int32_t ID = 0;
  bool AvailableToPurchase = false;
  std::string Type;
  int32_t NameId = 0, DescriptionId = 0;
  std::string Currency;  // the server's word for it
  int32_t PriceOriginal = 0, PriceWithPromotion = 0;
  std::string Image;
  std::string JsonEntries;  // what can be inside
  int32_t StartTime = 0, EndTime = 0;
  int32_t PurchasePeriodCount = 0;  // purchases allowed in each period
  int32_t PeriodDuration = 0;       // in hours
  bool DisplayTimer = false;
  int32_t ShowAdmin = 0;
  std::string Vars;
  int32_t Version = 0, Order = 0;
  std::string BoosterType;
  int32_t CanRetry = 0;
  int32_t RemainingPurchases = 0, EndPeriodTime = 0;
  bool NewBooster = false;
  std::string Name, Description;  // text keys
  std::string Img, BigImg;
  int32_t Promotion = 0;  // in percent

  void Read(const engine::ValueTable& table);
};

}  // namespace AshvarKradel::Contents
