#include "modes/survival/page/survival_menu.hpp"

#include "data/contents/data_service.hpp"
#include "data/time/time_displayers.hpp"
#include "modes/survival/page/survival_card_choice.hpp"
#include "modes/survival/page/survival_displayer_list.hpp"
#include "modes/survival/page/survival_lives_displayer.hpp"
#include "system/registry/registry.hpp"
#include "ui/lists/list_state.hpp"
#include "ui/shared/season_countdown.hpp"

namespace zolvek::ui::survival {

using AshvarKradel::Data::DataService;

// An end that is past already would ask the server again and again. One to come is given a second more, as
// the server's clock may be that much behind.
static void WaitForEnd(time::EndCountdownWaiter& waiter, DataService* data, engine::DateTime end) {
  if (end > data->ServerTime())
    waiter.Initialize(data, end.AddSeconds(1));
  else if (waiter.ReferenceTime() != end.AddSeconds(1))
    waiter.SetEnabled(false);
}

void SurvivalMenu::Build(const SurvivalInfo& survival) {
  _survival = survival;
  auto data = system::Get<DataService>();
  WaitForEnd(*_lockWaiter, data.get(), survival.EndLockTime);
  WaitForEnd(*_seasonWaiter, data.get(), survival.SurvivalEndTime);
  _seasonCountdown->Initialize(data.get(), survival.SurvivalEndTime);
}

void SurvivalMenu::OpenState() {
  SurvivalMenuBase* current = GetCurrentState(_survival.StateSurvival);
  for (MenuType& type : _menus)
    if (type.Menu.get() != current) type.Menu->Close();
  _state->ShowLoaded(1);
  _seasonCountdown->Owner()->SetActive(_survival.StateSurvival != StateSurvival::CYCLE_ENDED);
  current->Open();
  current->Build(_survival);
}

void SurvivalMenu::CloseStates() {
  for (MenuType& type : _menus) type.Menu->Close();
  _seasonCountdown->Owner()->SetActive(false);
}

SurvivalMenuBase* SurvivalMenu::GetCurrentState(StateSurvival state) const {
  auto type = std::ranges::find(_menus, state, &MenuType::State);
  return type == _menus.end() ? nullptr : type->Menu.get();
}

// ---- the views that travel

void SurvivalMenuBase::AddDayStripSlot(float y) {
  _dayStripSlot = engine::Group(this, {32, y, -32, SurvivalDisplayerList::kHeight, engine::Middle});
}

void SurvivalMenuBase::ShowDayStrip(int32_t validatedDay, const std::vector<SurvivalReward>& rewards) {
  _menu->_dayStrip->MoveToParent(_dayStripSlot.get());
  _menu->_dayStrip->Build(validatedDay, rewards);
  _menu->_dayStrip->BuildCarousel();
}

void SurvivalMenuBase::AddLivesSlot(float y) {
  _livesSlot = engine::Group(this, {32, y, -32, 140, engine::Middle});
}

void SurvivalMenuBase::ShowLives(const SurvivalInfo& survival, bool animate) {
  _menu->_lives->MoveToParent(_livesSlot.get());
  _menu->_lives->Animate = animate;
  _menu->_lives->Build(survival.RemainingLife, survival.MaxLife, survival.HasLostHeart);
}

void SurvivalMenuBase::AddDeckSlot(float y) {
  _deckSlot = engine::Group(this, {32, y, -32, 269, engine::Middle});
}

void SurvivalMenuBase::ShowDeck(const SurvivalInfo& survival) {
  _menu->_deckList->MoveToParent(_deckSlot.get());
  _menu->_deckList->Build(survival.ChoosenCardsInDeck);
}

}  // namespace zolvek::ui::survival
