#include "contracts/shop/hard_to_product.hpp"

#include "networking/http/http_response_data.hpp"

namespace zolvek::ui::controller {

static auto ReadTiers(const engine::ValueList& list, std::string_view amountKey) {
  using Loosely = AshvarKradel::Networking::Http::HttpResponseDataBase;
  std::vector<hardToSoft::HardToProductInfo> tiers;
  for (const engine::Value& tier : list)
    tiers.push_back({int32_t(tiers.size()), Loosely::ReadInt(tier[amountKey]),
                     Loosely::ReadInt(tier["prix_vorn"]), tier["display_promo"] == engine::Value(true)});
  return tiers;
}

void HardToProductServerSceneParameter::SetSoftProductsFromArrayList(const engine::ValueList& softProducts) {
  IsSeal = false;
  Seal = -1;
  HardToProductInfo = ReadTiers(softProducts, "nb_cash");
}

void HardToProductServerSceneParameter::SetSealProductsFromArrayList(const engine::ValueList& sealProducts,
                                                                     int32_t sealType) {
  IsSeal = true;
  Seal = sealType;
  HardToProductInfo = ReadTiers(sealProducts, "nb_fragments");
}

}  // namespace zolvek::ui::controller
