#pragma once
#include "contracts/modes/league_displays.hpp"
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "system/names.hpp"

namespace skin {
class Panorama;
}
namespace zolvek::controller::quest {
class RewardsDisplayer;
}
namespace zolvek::ui {
class LeagueLogo;
}
namespace zolvek::ui::card {
class SmallCard;
}

// What stands on a league's panel, from top to bottom. One that has nothing to show hides, and has no height.
namespace zolvek::ui::leagueDivision {

using CardOpener = engine::Callback<const std::string& /*cardId*/>;

// Medal and name on the league's banner, over what it takes to enter. One not reached yet lies in the dusk.
class LeagueTitleDisplayer : public engine::Component {
 public:
  static constexpr float kHeight = 264;

  void AddContents();
  void Build(const LeagueDivisionDisplayerView& league, int32_t id);

 private:
  engine::Ref<skin::Panorama> _panorama;
  engine::Ref<engine::Image> _banner;
  engine::Ref<engine::CanvasGroup> _greying;
  engine::Ref<LeagueLogo> _logo;
  engine::Ref<engine::Text> _name, _points;
  engine::Ref<engine::SceneObject> _lock, _masterDescription;
};

// A card that the league unlocks, at the highest level that the player owns.
class CardLeagueDisplayer : public engine::Component {
 public:
  // set in the template
  engine::Ref<card::SmallCard> _card;
  engine::Ref<engine::CanvasGroup> _greying;
  CardOpener _openCard;

  void Build(const std::string& cardId);
  void Selected();

 private:
  std::string _cardId;
};

class CardLeagueList : public engine::Component {
 public:
  static constexpr size_t kInRow = 5, kSlots = 10;
  static float HeightFor(const std::vector<std::string>& cardsId);

  void AddContents(CardOpener openCard);
  void Build(const std::vector<std::string>& cardsId);

 private:
  CardOpener _openCard;
  engine::Ref<engine::Text> _heading;
  engine::Ref<engine::SceneObject> _grid;
  std::vector<engine::Ref<CardLeagueDisplayer>> _slots;  // as many as were ever needed
};

// For the end of a season.
class LeagueRewardDisplayer : public engine::Component {
 public:
  static float HeightFor(const LeagueRewardContainer& reward) { return reward.IsRewardShown ? 120 : 0; }

  void AddContents();
  void Build(const LeagueRewardContainer& reward);

 private:
  engine::Ref<TextParser> _description;
  engine::Ref<engine::Image> _icon;
  engine::Ref<engine::Text> _amount;
};

// What a player gets for entering the league.
class LeagueEntryRewardDisplayer : public engine::Component {
 public:
  using Entries = std::vector<AshvarKradel::quests::RewardEntry>;
  float HeightFor(const Entries& entries) const;

  void AddContents(engine::Callback<const AshvarKradel::quests::RewardEntry&> onClickOnReward);
  void Build(const Entries& entries);

 private:
  engine::Ref<::zolvek::controller::quest::RewardsDisplayer> _rewards;
};

}  // namespace zolvek::ui::leagueDivision
