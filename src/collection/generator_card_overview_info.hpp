#pragma once
#include "contracts/collection/card_overview_info.hpp"
#include "system/registry/uses.hpp"

namespace AshvarKradel {
namespace Contents {
struct ICardService;
}
namespace Data {
struct IRemoteVariableService;
}
namespace Shop {
struct IShopService;
}
}  // namespace AshvarKradel

namespace zolvek::controller::card::overview {

// Makes the data of a card's detail page.
class GeneratorCardOverviewInfo {
 public:
  using Row = ui::cardRetriever::CardInfos;

  CardOverviewInfo GenerateForCard(const Row& card) const;
  void FillParameter(const Row& card) const;  // the page's, before it is opened
  // Of more than three levels, the first three.
  static ui::collection::card::overview::CardOverviewPanels GenerateInfosCardCollectionOverview(
      const ui::cardRetriever::CardRows& cardInGroupInfos);
  ui::collection::card::overview::InfoRelatedCardOverviewCollection
  GenerateRelatedInfosCardCollectionOverview(const Row& card) const;
  int32_t GetMythicalPrice() const;  // as shown
  std::string GenerateBackgroundImageURL(const Row& card) const;

 private:
  Uses<AshvarKradel::Contents::ICardService> _cardService;
  Uses<AshvarKradel::Shop::IShopService> _shopService;
  Uses<AshvarKradel::Data::IRemoteVariableService> _remoteVariableService;
};

}  // namespace zolvek::controller::card::overview
