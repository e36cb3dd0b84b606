#include "shop/exchange/default_hard_to_soft_product_bar.hpp"

#include "engine/base/log.hpp"
#include "skin/blocks/label.hpp"

namespace zolvek::store {

void DefaultHardToSoftProductBar::Load(const ui::hardToSoft::HardToSoftProductInfo& productInfo) {
  ProductInfo = productInfo;
  if (promoFlag) promoFlag->SetActive(productInfo.isPromotion);
  txtPriceInHard->SetText(std::to_string(productInfo.hardCurrencyCost));
  txtSoftAmount->SetText(std::to_string(productInfo.gainSoftCurrency));
}

void DefaultHardToSoftProductBar::OnClick() const {
  engine::LogWarning("OnClick isn't doing anything : Convert " +
                     std::to_string(ProductInfo.hardCurrencyCost) + " hard to " +
                     std::to_string(ProductInfo.gainSoftCurrency) + " soft ?");
}

}  // namespace zolvek::store
