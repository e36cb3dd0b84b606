#pragma once
#include <cstdint>

namespace zolvek::ui::hardToSoft {

// One offer of soft currency for hard currency.
struct HardToSoftProductInfo {
  bool isPromotion = false;
  int32_t hardCurrencyCost = 0, gainSoftCurrency = 0;
  int32_t imageIndex = 0;
};

}  // namespace zolvek::ui::hardToSoft
