#pragma once
#include "engine/names.hpp"
#include "modes/leagues/divisions/league_blocks.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"

namespace zolvek::controller {
class CurrentLeagueDivisionUIController;
}

namespace zolvek::ui::leagueDivision {

struct LeagueDivisionDisplayerViewParameters {
  LeagueDivisionDisplayerView View;
  int32_t League = 0;  // its id
};

// The panel of one league, as high as what it has to show.
class LeagueDivisionDisplayer
    : public carousel::ACarouselElementDisplayer<LeagueDivisionDisplayerViewParameters> {
 public:
  void AddContents(::zolvek::controller::CurrentLeagueDivisionUIController* controller);

  float GetMinimumHeight() const override { return LeagueTitleDisplayer::kHeight; }
  float GetHeightForElement(const LeagueDivisionDisplayerViewParameters& parameters) override;
  void Replenish(const LeagueDivisionDisplayerViewParameters& parameters) override;

 private:
  float ArrangeBlocks(const LeagueDivisionDisplayerView& league);

  engine::Ref<engine::Shape> _panel;
  engine::Ref<TextParser> _groupTitle;
  engine::Ref<LeagueTitleDisplayer> _title;
  engine::Ref<CardLeagueList> _cards;
  engine::Ref<LeagueRewardDisplayer> _seasonReward;
  engine::Ref<LeagueEntryRewardDisplayer> _entryRewards;
};

using LeagueDivisionCarousel =
    carousel::VerticalScrollCarousel<LeagueDivisionDisplayer, LeagueDivisionDisplayerViewParameters>;

}  // namespace zolvek::ui::leagueDivision
