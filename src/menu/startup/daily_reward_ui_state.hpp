#pragma once
#include "engine/routine/routine.hpp"
#include "system/names.hpp"
#include "system/registry/uses.hpp"

namespace AshvarKradel::Contents {
struct IDailyRewardService;
}
namespace zolvek::controller {
class StartupContextController;
}
namespace zolvek::ui::bonusDay {
struct DailyRewardEarnedMessage;
}

namespace zolvek::controller::daily::reward {

struct PlayerCardCount {
  int32_t PlayerId = 0;
  int32_t CardsCount = 0;  // of the catalogue
  bool operator==(const PlayerCardCount&) const = default;
};

// The step of the menu's start that hands over the day's gift.
class DailyRewardUIState : public engine::Object {
 public:
  explicit DailyRewardUIState(StartupContextController* owner) : _owner(owner) {}
  engine::Routine TryToShowDailyReward(PlayerCardCount playerCardCount);

 private:
  bool HasRewardToday() const;
  engine::Routine ShowDailyReward(PlayerCardCount playerCardCount);
  void OnEarned(const ui::bonusDay::DailyRewardEarnedMessage&) { _isDailyRewardMenuOpened = false; }

  StartupContextController* _owner;
  Uses<AshvarKradel::Contents::IDailyRewardService> _dailyRewards;
  Uses<system::MessageHub> _hub;
  bool _isDailyRewardMenuOpened = false, _hasShownDailyForCurrentPlayer = false;
  int32_t _playerId = -1;
};

}  // namespace zolvek::controller::daily::reward
