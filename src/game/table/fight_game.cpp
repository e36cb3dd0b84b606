/*
 * Switches the table between the panels of a round. The state lives in the FightsInfo given to
 * Build, and OpenState makes the panels follow it: the others close before the matching one opens.
 * Early ends go through a popup, after which _fightController leads the player out.
 */
#include "game/table/fight_game.hpp"

#include <algorithm>

#include "game/table/cards/card_choice.hpp"
#include "game/table/cards/card_selected.hpp"
#include "game/table/cards/fight_card_lister.hpp"
#include "game/table/fight_game_rounds.hpp"
#include "game/table/fight_game_ui_controller.hpp"
#include "system/screens/popups.hpp"

namespace zolvek::ui::fight {

void FightGamePhaseBase::Open() {
  // The flag is set before OnOpen runs, so opening again from inside it does nothing.
  if (std::exchange(_isOpen, true)) return;
  Owner()->SetActive(true);
  OnOpen();
}

void FightGamePhaseBase::Close() {
  // Also hides a panel that was never opened, as when Build closes them; OnClose is kept for those
  // that were open.
  Owner()->SetActive(false);
  if (std::exchange(_isOpen, false)) OnClose();
}

// ---- rounds

void FightGame::Build(FightsInfo* fightsInfo) {
  _fightsInfo = fightsInfo;
  _fightCardLister->GenerateCards(Info().PlayerCards, Info().EnemyCards);
  _fighterRounds->Build(fightsInfo);
  _fighterRounds->Owner()->SetActive(Info().AutoDisplay);
  _closeButton->SetActive(Info().CanShowCloseIcon);
  if (Info().AutoDisplay)
    OpenState();
  else
    CloseStates();
}

void FightGame::RebuildRound() {
  // Open does nothing on an open panel, so closing first makes the card choice start afresh even
  // if it was already showing.
  CloseStates();
  _phaseCardSelected->ResetSelectedCard();
  _fightCardLister->GenerateCards(Info().PlayerCards, Info().EnemyCards);
  _fighterRounds->ShowRound(Info().CurrentRound);
  SetState(FightState::CARD_CHOICE);
}

void FightGame::SetState(FightState state, bool autoDisplay) {
  _fightsInfo->FightState = state;
  // Without autoDisplay the state is merely noted, and the panels follow at the next OpenState.
  if (autoDisplay) OpenState();
}

void FightGame::OpenState() {
  for (auto& [menu, state] : _menus)
    if (state != GetCurrentState()) menu->Close();
  if (auto* current = GetCurrentStateScript(GetCurrentState())) current->Open();
}

FightGamePhaseBase* FightGame::GetCurrentStateScript(FightState state) const {
  auto found = std::ranges::find(_menus, state, &MenuType::State);
  return found == _menus.end() ? nullptr : found->Menu.get();
}

void FightGame::SwapAttacker() {
  // The roles on display change later, with FightGameRounds::ShowRound.
  std::swap(_fightsInfo->Player.IsAttacker, _fightsInfo->Enemy.IsAttacker);
}

void FightGame::CloseStates() {
  for (auto& [menu, state] : _menus) menu->Close();
}

void FightGame::Close() {
  CloseStates();
  _phaseCardSelected->ResetSelectedCard();
  BaseCanvas::Close();
}

// ---- an early end

void FightGame::ClickOnCloseIcon() {
  popup::Ask({"_CONFIRM_QUIT_TRAINING_TEXT", "Voulez-vous quitter cette partie d'entraînement ?"},
             {this, [this] { FightGiveUp("_LEAVE_LOST"); }});
}

void FightGame::ConnectionTimeOut(const std::string& text) {
  // Stops the countdown, so that its callback can't fire behind the popup.
  _fighterRounds->ResetTimer();
  popup::Tell({"_INTERNET_CONECTION_LOST", text}, {},
              {_fightController.get(), &FightGameUIController::GoBackToMenuEarly}, {"_OK", "Ok"});
}

void FightGame::FightGiveUp(const std::string& textKey) {
  Close();
  const char* french = textKey == "_LEAVE_LOST" ? "Tu as abandonné le combat !" : "Le combat est terminé.";
  popup::Tell({textKey, french}, {}, {_fightController.get(), &FightGameUIController::LeaveUnlessResultComes},
              {"_OK", "Ok"});
}

cardchoice::FightGamePhaseCardChoice* FightGame::PhaseOne() const {
  return _phaseOne.get();
}

cardchoice::FightGamePhaseCardSelected* FightGame::FightGamePhaseCardSelected() const {
  return _phaseCardSelected.get();
}

FightGameTinyCardDisplayer* FightGame::TinyCardDisplayer() const {
  return _fightGameTinyCardDisplayer.get();
}

}  // namespace zolvek::ui::fight
