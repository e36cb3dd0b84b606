/*
 * Reads the tiers of the exchange, for coins or for one seal's fragments. Both setters share
 * ReadTiers and differ in the key of the amount; each replaces the earlier tiers and sets the
 * fields that tell the two offers apart.
 */
#include "contracts/shop/hard_to_product.hpp"

#include "engine/base/caught_exceptions.hpp"
#include "networking/http/http_response_data.hpp"

namespace zolvek::ui::controller {

// The server knows them by their places, so one that can't be read leaves a gap.
static auto ReadTiers(const engine::ValueList& list, std::string_view amountKey) {
  using Loosely = AshvarKradel::Networking::Http::HttpResponseDataBase;
  std::vector<hardToSoft::HardToProductInfo> tiers;
  for (size_t place = 0; place < list.size(); ++place)
    engine::TryToRead("price", [&, &tier = list[place]] {
      // The place is stored as the id because the vector's own index can shift: if tier 1 of three
      // fails, the ids left are 0 and 2.
      tiers.push_back({int32_t(place), Loosely::ReadInt(tier[amountKey]), Loosely::ReadInt(tier["prix_vorn"]),
                       tier["display_promo"] == engine::Value(true)});
    });
  return tiers;
}

void HardToProductServerSceneParameter::SetSoftProductsFromArrayList(const engine::ValueList& softProducts) {
  // Both fields are reset, as the same object may have held a seal's offer before.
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
