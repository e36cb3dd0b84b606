#pragma once
#include "engine/names.hpp"
#include "modes/leagues/divisions/league_division_displayer.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::controller::quest {
class PopupRewardInfos;
}

namespace zolvek::ui::leagueDivision {

// All leagues, the masters' at the top.
class CurrentLeagueDivision : public BaseCanvas {
 public:
  engine::Ref<LeagueDivisionCarousel> _list;  // set in the scene

  void Build(std::vector<LeagueDivisionDisplayerViewParameters> lowestFirst, int32_t levelToShow);
  void Open() override;

 private:
  int32_t _levelToShow = 1;
};

// Only the controller fits leagues to the list: it knows their currencies' icons.
class CurrentLeagueDivisionAdaptater : public adaptater::AdaptaterBase {
 public:
  // set in the scene
  engine::Ref<CurrentLeagueDivision> _currentLeagueDivision;
  std::vector<LeagueDivisionDisplayerView> _leagueDivisionDisplayerViews;

  void Adapt() override;
};

}  // namespace zolvek::ui::leagueDivision

namespace zolvek::controller {

class CurrentLeagueDivisionUIController
    : public ui::controller::UIController<CurrentLeagueDivisionUIController,
                                          ui::leagueDivision::CurrentLeagueDivision> {
 public:
  engine::Ref<quest::PopupRewardInfos> _rewardPopup;  // set in the scene

  void BuildUi() override;
  void OpenBigCardViewForCard(const std::string& cardId);
  void OpenRewardInfoFor(const AshvarKradel::quests::RewardEntry& rewardEntry);
};

void BuildLeagueDivisionsScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
