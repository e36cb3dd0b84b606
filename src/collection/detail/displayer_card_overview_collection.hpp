#pragma once
#include "collection/detail/card_overview_collection.hpp"
#include "engine/names.hpp"

namespace zolvek::ui::card {
class CardVisual;
}

namespace zolvek::ui::collection::card::overview {

class ItemsCardOverviewCollection;
class SealsCardOverviewCollection;
class StatisticsCardOverviewCollection;

inline constexpr engine::Vector2 kPanelSize{720, 1008};

// One place of the row. It takes turns at being any of the panels, and builds each when it first has to.
class DisplayerCardOverviewCollection : public carousel::ASlotListElementDisplayer<PanelInfo> {
 public:
  // set in the template
  engine::Ref<ItemActions> _itemActions;
  engine::Ref<engine::CanvasGroup> _content;

  void Replenish(const PanelInfo& view) override;
  void UpdateStatistics();
  void SetInTheMiddle(bool isInTheMiddle);  // its neighbours take no taps
  void OnArrival();

 private:
  template <class Part, class Make>
  Part& ShowOnly(engine::Ref<Part>& part, Make make);
  void SetAsCardPanel(const std::string& cardId);

  PanelInfo _infos;
  engine::Ref<ui::card::CardVisual> _card;
  engine::Ref<StatisticsCardOverviewCollection> _statistics;
  engine::Ref<SealsCardOverviewCollection> _seals;
  engine::Ref<ItemsCardOverviewCollection> _items;
};

DisplayerCardOverviewCollection* MakePanel(engine::Parent row, ItemActions* itemActions);

}  // namespace zolvek::ui::collection::card::overview
