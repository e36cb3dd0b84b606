#include "contracts/modes/past_game_carousel.hpp"

#include <algorithm>

#include "contracts/modes/scenes.hpp"
#include "system/screens/show.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"

namespace zolvek::ui::controller {

using pastGameCarousel::InfosPastGameSlotsList;
using pastgamepreview::PastGameElementInfo;

void PastGameCarouselServerSceneParameter::FillParameterCardCarouselInfo(
    std::string playerId, const std::vector<PastGameElementInfo>& cards,
    const std::string& cardToDisplayFirst) {
  PlayerId = std::move(playerId);
  Infos.clear();
  for (const PastGameElementInfo& card : cards) {
    auto& entry = *Infos.emplace_back(std::make_shared<InfosPastGameSlotsList>());
    entry.CardId = card.IdCard;
    entry.IsCardOwned = cardRetriever::CardInfosRetriever::Instance()->DoesPlayerOwnsCard(card.IdCard);
    entry.Seal = card.Seal;
    entry.ExtraDice = card.NumberExtraDice;
  }
  auto first = std::ranges::find(cards, cardToDisplayFirst, &PastGameElementInfo::IdCard);
  StartingPosition = first == cards.end() ? 0 : int32_t(first - cards.begin());
}

void OpenCardCarousel(const pastgamepreview::PastGameFighterInfo& owner,
                      const std::vector<PastGameElementInfo>& cards, const std::string& first) {
  Parameter<PastGameCarouselServerSceneParameter>().FillParameterCardCarouselInfo(
      std::to_string(owner.IdPlayer), cards, first);
  ShowScene(::zolvek::controller::PastGameCarouselScene());
}

}  // namespace zolvek::ui::controller
