#pragma once
#include "engine/base/value.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::ui::hardToSoft {

// One tier of the exchange: so much for so many Vorn.
struct HardToProductInfo {
  int32_t ProductId = 0;  // its place in the server's list
  int32_t Amount = 0, HardCost = 0;
  bool IsBestOffer = false;

  bool operator==(const HardToProductInfo&) const = default;
};

}  // namespace zolvek::ui::hardToSoft

namespace zolvek::ui::controller {

// What the exchange offers: coins, or fragments of one seal. The tiers' picture follows from that.
struct HardToProductServerSceneParameter : ServerSceneParameter {
  std::vector<hardToSoft::HardToProductInfo> HardToProductInfo;
  bool IsSeal = false;
  int32_t Seal = -1;

  void SetSoftProductsFromArrayList(const engine::ValueList& softProducts);
  void SetSealProductsFromArrayList(const engine::ValueList& sealProducts, int32_t sealType);
};

}  // namespace zolvek::ui::controller
