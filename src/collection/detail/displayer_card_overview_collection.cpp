#include "collection/detail/displayer_card_overview_collection.hpp"

#include "collection/detail/items/item_actions.hpp"
#include "collection/detail/items/items_card_overview_collection.hpp"
#include "collection/detail/panels.hpp"
#include "engine/ui/canvas_group.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/cards/views/full_cards.hpp"
#include "ui/cards/zoom/big_card_scene.hpp"

namespace zolvek::ui::collection::card::overview {

static void OpenBigCard(const std::string& id, bool isPlayerCardId) {
  using namespace popup::BigCard;
  auto infos = std::make_shared<BigCardInfo>(id, isPlayerCardId);
  infos->Owner = isPlayerCardId ? CardOwner::PLAYER : CardOwner::NONE;
  infos->ShouldShowXpSlots = true;
  ZoomCard(std::move(infos));
}

template <class Part, class Make>
Part& DisplayerCardOverviewCollection::ShowOnly(engine::Ref<Part>& part, Make make) {
  if (!part) {
    engine::Construction construction;
    part = make(_content.get());
  }
  for (engine::SceneObject* child : _content->Owner()->Children()) child->SetActive(child == part->Owner());
  return *part;
}

void DisplayerCardOverviewCollection::Replenish(const PanelInfo& view) {
  using enum InfoDisplayerCardOverviewCollection::PanelType;
  _infos = view;
  cardRetriever::CardRow card = view->CardInfos();
  if (!card) return HideDisplayer();
  switch (view->Type) {
    case CARD:
      return SetAsCardPanel(card->CardId);
    case STATISTICS:
      return ShowOnly(_statistics, MakeStatisticsPanel).SetupStatisticPanel(*view);
    case ITEMS:
      return ShowOnly(_items, MakeItemsPanel).Build(*card, _itemActions.get());
    case SEALS:
      return ShowOnly(_seals, MakeSealsPanel).setupButtons(*card);
  }
}

void DisplayerCardOverviewCollection::SetAsCardPanel(const std::string& cardId) {
  auto card = cardRetriever::CardInfosRetriever::Instance()->GetCardInfoClone(cardId);
  card->CanOpenBigDescription = card->ShouldShowXp = true;
  ShowOnly(_card, [](engine::Parent panel) { return ui::card::MakeBigCard(panel); }).Build(std::move(card));
  _card->SetupEvent({this, OpenBigCard});
}

void DisplayerCardOverviewCollection::UpdateStatistics() {
  if (_statistics && _statistics->Owner()->IsActive()) _statistics->SetupStatisticPanel(*_infos);
}

void DisplayerCardOverviewCollection::SetInTheMiddle(bool isInTheMiddle) {
  _content->SetTakesTaps(isInTheMiddle);
  if (_card && !isInTheMiddle) _card->ToggleBigDescription(false);
}

void DisplayerCardOverviewCollection::OnArrival() {
  if (_items && _items->Owner()->IsActive()) _items->AnimatePulseOnEmptySlot();
}

DisplayerCardOverviewCollection* MakePanel(engine::Parent row, ItemActions* itemActions) {
  auto* panel =
      engine::Make<DisplayerCardOverviewCollection>(row, {0, 0, kPanelSize.x, kPanelSize.y}, "panel");
  panel->_itemActions = itemActions;
  panel->_content = engine::Make<engine::CanvasGroup>(panel);
  return panel;
}

}  // namespace zolvek::ui::collection::card::overview
