#include "contracts/collection/card_overview_info.hpp"

#include "ui/cards/catalogue/card_infos_retriever.hpp"

namespace zolvek::ui::collection::card::overview {

cardRetriever::CardRow OfOneCard::CardInfos() const {
  return cardRetriever::CardInfosRetriever::Instance()->GetCardInfos(CardId);
}

}  // namespace zolvek::ui::collection::card::overview
