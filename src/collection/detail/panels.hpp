#pragma once
#include "contracts/collection/card_overview_info.hpp"
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "skin/names.hpp"
#include "system/names.hpp"

namespace zolvek::ui {
class ListState;
namespace card {
class CardPicture;
}
}  // namespace zolvek::ui

// The statistics panel and the seals panel. Each fills its parent.
namespace zolvek::ui::collection::card::overview {

class TinyCardIcon;

struct MissionCardOverviewCollection {
  engine::Ref<engine::Text> _text;
  engine::Ref<engine::Image> _trophy;
  engine::Ref<skin::Gauge> _gauge;

  void UpdateDisplay(const InfoMissionCardOverviewCollection& info) const;
};

class StatisticsCardOverviewCollection : public engine::Component {
 public:
  // set in the template
  engine::Ref<ui::card::CardPicture> _cardIcon;
  engine::Ref<engine::Text> _cardName;
  engine::Ref<ListState> _state;
  engine::Ref<engine::SceneObject> _figures, _noMostKilled, _noNemesis;
  std::vector<MissionCardOverviewCollection> _missions;
  std::vector<engine::Ref<TinyCardIcon>> _mostKilledArray;
  engine::Ref<TinyCardIcon> _nemesis;

  void SetupStatisticPanel(const InfoDisplayerCardOverviewCollection& panel);

 private:
  void ShowFoe(TinyCardIcon& icon, const InfoTinyCardIcon& foe);
};
StatisticsCardOverviewCollection* MakeStatisticsPanel(engine::Parent panel);

class SealButtonCardCollectionOverview;

class SealsCardOverviewCollection : public engine::Component {
 public:
  std::vector<engine::Ref<SealButtonCardCollectionOverview>> _sealsButtons;  // set in the template

  void setupButtons(const cardRetriever::CardInfos& cardInfos);
};
SealsCardOverviewCollection* MakeSealsPanel(engine::Parent panel);

}  // namespace zolvek::ui::collection::card::overview
