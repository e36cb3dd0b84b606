#pragma once
#include "engine/names.hpp"
#include "modes/daily/calendar/bonus_day.hpp"
#include "system/names.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace AshvarKradel::Contents {
struct IDailyRewardService;
}
namespace zolvek::ui::controller {
struct AnimationEndMessage;
}

namespace zolvek::controller {

// The menu's start opens the calendar, hears when the coins have reached the header, and lets it close.
class BonusDayUIController
    : public ui::controller::UIController<BonusDayUIController, ui::bonusDay::BonusDay> {
 public:
  void BuildUi() override;
  void AcceptReward(engine::SceneObject* origin);

 private:
  engine::Routine Accept();
  void OnAnimationEnd(const ui::controller::AnimationEndMessage& message);
  void OnAcknowledgment(const ui::bonusDay::DailyRewardEarnedAcknowledgmentMessage&);

  Uses<AshvarKradel::Contents::IDailyRewardService> _dailyRewards;
  Uses<system::MessageHub> _hub;
};

void BuildDailyRewardScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
