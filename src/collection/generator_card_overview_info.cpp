#include "collection/generator_card_overview_info.hpp"

#include "contracts/shop/services/i_shop_service.hpp"
#include "data/cards/i_card_service.hpp"
#include "data/variables/i_remote_variable_service.hpp"
#include "engine/base/unicode.hpp"
#include "system/screens/show.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"

namespace zolvek::controller::card::overview {

using namespace ui::collection::card::overview;
using Panel = InfoDisplayerCardOverviewCollection;

static constexpr size_t kLevelPanels = 3;

static std::shared_ptr<Panel> NewPanel(Panel::PanelType type, const std::string& cardId = {}) {
  return std::make_shared<Panel>(Panel{{cardId}, type});
}

CardOverviewInfo GeneratorCardOverviewInfo::GenerateForCard(const Row& card) const {
  auto levels = ui::cardRetriever::CardInfosRetriever::Instance()->GetCardInfosByGroup(card.GroupId);
  CardOverviewPanels panels = GenerateInfosCardCollectionOverview(levels);
  for (size_t i = kLevelPanels; i < panels.size(); ++i) panels[i]->CardId = card.CardId;
  return {panels, std::make_shared<InfoRelatedCardOverviewCollection>(
                      GenerateRelatedInfosCardCollectionOverview(card))};
}

void GeneratorCardOverviewInfo::FillParameter(const Row& card) const {
  auto [panels, related] = GenerateForCard(card);
  auto& page = ui::Parameter<CardOverviewCollectionSceneParameter>();
  page.CardDisplayerInfos = panels;
  page.RelatedCardInfos = related;
}

CardOverviewPanels GeneratorCardOverviewInfo::GenerateInfosCardCollectionOverview(
    const ui::cardRetriever::CardRows& cardInGroupInfos) {
  using enum Panel::PanelType;
  CardOverviewPanels panels{nullptr,        nullptr, nullptr, NewPanel(ITEMS), NewPanel(STATISTICS),
                            NewPanel(SEALS)};
  for (size_t i = 0; i < std::min(cardInGroupInfos.size(), kLevelPanels); ++i)
    panels[i] = NewPanel(CARD, cardInGroupInfos[i]->CardId);
  return panels;
}

InfoRelatedCardOverviewCollection GeneratorCardOverviewInfo::GenerateRelatedInfosCardCollectionOverview(
    const Row& card) const {
  InfoRelatedCardOverviewCollection related{{card.CardId}};
  related.CardPrice = _shopService ? _shopService->GetPriceForLevel3CardFromCardId(card.CardId) : -1;
  related.CostMythicalCash = GetMythicalPrice();
  related.BackgroundURL = GenerateBackgroundImageURL(card);
  return related;
}

int32_t GeneratorCardOverviewInfo::GetMythicalPrice() const {
  return _remoteVariableService->Get<int32_t>("PRIX_CASH_MYTHIQUE", -1);
}

std::string GeneratorCardOverviewInfo::GenerateBackgroundImageURL(const Row& card) const {
  auto& guilds = _cardService->CardGuilds();
  auto guild = guilds.find(IdOfAgregat(card.Agregats, ui::cardRetriever::AgregatType::GUILD));
  return "guilde_" + (guild == guilds.end() ? "" : engine::ToUpper(guild->second.Slug));
}

}  // namespace zolvek::controller::card::overview
