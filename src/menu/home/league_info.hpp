#pragma once
#include "engine/names.hpp"
#include "ui/shared/season_countdown.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBase;
class AnimateTextAmount;
}  // namespace zolvek::extension::runtime::ui::animate

namespace zolvek::ui {

class LeagueLogo;
class ObjectReceiveAnimation;
namespace leagueDivision {
struct LeagueSettings;
}

namespace fightMenu {

// The player's league: its medal with their points, its name, and the end of the season. It is hidden until
// it is built.
class LeagueInfo : public engine::Component {
 public:
  // set in the scene
  engine::Ref<LeagueLogo> _leagueLogo;
  engine::Ref<engine::Button> _leagueButton;
  engine::Ref<engine::Text> _leagueName;
  engine::Ref<extension::runtime::ui::animate::AnimateTextAmount> _eloText;
  engine::Ref<ObjectReceiveAnimation> _eloReceive;
  engine::Ref<extension::runtime::ui::animate::AnimateBase> _onInfoReceivedAnimation;
  engine::Ref<SeasonCountdown> _timeManager;

  void Build(const leagueDivision::LeagueSettings& settings);
  bool IsBuilt() const { return Owner()->IsActive(); }
  void ShowPointsOfLastMatch(int32_t change);  // they fly to the medal, which counts them in

 private:
  void CountPoints();

  int32_t _eloAmount = 0, _uncounted = 0;
};

LeagueInfo* MakeLeagueInfo(engine::Parent page, const engine::Place& medal);

}  // namespace fightMenu
}  // namespace zolvek::ui
