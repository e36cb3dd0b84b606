#pragma once
#include "contracts/modes/survival_info.hpp"
#include "engine/ui/build.hpp"
#include "system/screens/controllers/base_ui.hpp"

namespace zolvek::controller {
class SurvivalPageUIController;
}
namespace zolvek::time {
class EndCountdownWaiter;
}
namespace zolvek::ui {
class ListState;
class SeasonCountdown;
}  // namespace zolvek::ui
namespace zolvek::ui::collection {
class SurvivalCardList;
}

namespace zolvek::ui::survival {

class SurvivalDisplayerList;
class SurvivalLivesDisplayer;
class SurvivalMenuBase;

struct MenuType {
  engine::Ref<SurvivalMenuBase> Menu;
  StateSurvival State = StateSurvival::BEGIN;
};

// The survival tab: one sub-menu for each state. Trail, lives and deck travel to the one that is shown.
class SurvivalMenu : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<::zolvek::controller::SurvivalPageUIController> _controller;
  std::vector<MenuType> _menus;
  engine::Ref<SurvivalDisplayerList> _dayStrip;
  engine::Ref<SurvivalLivesDisplayer> _lives;
  engine::Ref<collection::SurvivalCardList> _deckList;
  engine::Ref<SeasonCountdown> _seasonCountdown;
  engine::Ref<time::EndCountdownWaiter> _lockWaiter, _seasonWaiter;  // they also run behind other tabs
  engine::Ref<ListState> _state;                                     // in place of a sub-menu

  void Build(const SurvivalInfo& survival);
  void OpenState();
  void CloseStates();
  SurvivalMenuBase* GetCurrentState(StateSurvival state) const;

 private:
  SurvivalInfo _survival;
};

// The base of the sub-menus.
class SurvivalMenuBase : public engine::Component {
 public:
  engine::Ref<SurvivalMenu> _menu;  // set in the scene
  virtual void AddContents() = 0;

  virtual void Build(const SurvivalInfo& survival) = 0;  // once it is open
  virtual void Open() { Owner()->SetActive(true); }
  virtual void Close() { Owner()->SetActive(false); }

 protected:
  ::zolvek::controller::SurvivalPageUIController* Page() const { return _menu->_controller.get(); }

  // Each makes the slot of a travelling view, which the function after it fills.
  void AddDayStripSlot(float y);
  void ShowDayStrip(int32_t validatedDay, const std::vector<AshvarKradel::Survival::SurvivalReward>& rewards);
  void AddLivesSlot(float y);
  void ShowLives(const SurvivalInfo& survival, bool animate);
  void AddDeckSlot(float y);
  void ShowDeck(const SurvivalInfo& survival);

  engine::Ref<engine::SceneObject> _dayStripSlot, _livesSlot, _deckSlot;
};

}  // namespace zolvek::ui::survival
