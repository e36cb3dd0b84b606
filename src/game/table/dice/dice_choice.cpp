/*
 * Runs the dice phase of a round as a state machine over a row of dice. Values from the server
 * enter through SetPlayerDices, GotNewRandomDices or GotLastRandomDices and go to the row, whose
 * dice tumble until they have them. When they lie still, the row raises OnRollEnded, and the panel
 * either offers a reroll or waits for the enemy. The two buttons pass the player's wish to
 * _fightController. SetState keeps buttons, prompt, clock and waiting sign in step with the state.
 */
#include "game/table/dice/dice_choice.hpp"

#include <algorithm>

#include "engine/base/random.hpp"
#include "game/table/cards/card_selected.hpp"
#include "game/table/fight_game_rounds.hpp"
#include "game/table/fight_game_ui_controller.hpp"
#include "skin/controls/button.hpp"
#include "skin/palette.hpp"
#include "skin/symbols.hpp"
#include "skin/type.hpp"
#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"

namespace zolvek::ui::fight {

using enum FightGamePhaseDiceChoice::DiceChoiceState;

// ---- the row

static bool IsKept(const engine::Ref<Dice>& die) {
  return die->DiceInfo() && die->DiceInfo()->IsSelected;
}

void DicesContentDisplayer::Build(size_t count) {
  Close();
  Spawn(count);
  for (auto& die : _instances) die->OnToggled.Add(this, &DicesContentDisplayer::SwapReloadAndValidateButton);
  StartRoutine(BringDiceIn());
}

// HasRollEnded is false for a hidden die, so the end of the roll can't be announced before the
// last one has come in: with six dice, 0.15 s apart, after 0.75 s at the earliest.
engine::Routine DicesContentDisplayer::BringDiceIn() {
  for (size_t i = 0; i < _instances.size(); ++i) {
    _instances[i]->ShowOnSpawn();
    co_await engine::Seconds(_timeBetween2Dices);
  }
}

void DicesContentDisplayer::Close() {
  StopRoutines();
  ToggleReloadOrValidateButton(false);
  DicesContentDisplayerBase::Close();
}

// The row gets as many dice as the server sends.
void DicesContentDisplayer::FillAllDicesWithNewValues(const DiceInfos& dice) {
  // Spawn cuts the row at MAX_DICES, so the sent number is cut here too: ten values on a row of
  // nine would otherwise rebuild it every time.
  if (std::min(dice.size(), MAX_DICES) != _instances.size()) Build(dice.size());
  for (size_t i = 0; i < _instances.size(); ++i) _instances[i]->SetNewValue(dice[i]);
  // By now each die has its value, so this call skips them and merely starts the wait for the end
  // of the roll.
  FillPreviouslyUnselectedDicesWithNewValues(dice);
}

void DicesContentDisplayer::FillPreviouslyUnselectedDicesWithNewValues(const DiceInfos& dice) {
  for (size_t i = 0; i < std::min(dice.size(), _instances.size()); ++i) {
    if (_instances[i]->HasRealValue()) continue;
    // ForceSelectAllDices may have locked the die while it was tumbling. Its new value then stays
    // kept and locked, which lets AreAllLocked end the choice; otherwise the die lands free.
    bool isFinal = _instances[i]->DiceInfo() && _instances[i]->DiceInfo()->IsLocked;
    _instances[i]->SetNewValue({int32_t(i), dice[i].Dice, isFinal, isFinal});
  }
  // One wait serves however many messages arrive during a roll, so OnRollEnded isn't raised twice
  // for it.
  if (!_waitingAnimationToFinish.Running()) _waitingAnimationToFinish = StartRoutine(WaitForEndOfRoll());
}

engine::Routine DicesContentDisplayer::WaitForEndOfRoll() {
  do co_await engine::NextFrame();
  while (!std::ranges::all_of(_instances, [](auto& die) { return die->HasRollEnded(); }));
  OnRollEnded();
}

// The copies are taken before ReRoll and hold the old faces with their indices. Of six dice with
// two kept, four are returned; dice without a first value are left out.
DiceInfos DicesContentDisplayer::RollUnselectedDices() {
  DiceInfos rolled;
  for (auto& die : _instances) {
    if (!die->DiceInfo() || IsKept(die)) continue;
    rolled.push_back(*die->DiceInfo());
    die->ReRoll();
  }
  return rolled;
}

void DicesContentDisplayer::ForceSelectAllDices() {
  for (auto& die : _instances) die->ForceSelect();
}

bool DicesContentDisplayer::AreAllLocked() const {
  return std::ranges::all_of(_instances,
                             [](auto& die) { return die->DiceInfo() && die->DiceInfo()->IsLocked; });
}

void DicesContentDisplayer::ToggleReloadOrValidateButton(bool active) {
  _displayReloadOrValidateButton = active;
  SwapReloadAndValidateButton();
}

void DicesContentDisplayer::SwapReloadAndValidateButton() {
  bool areAllKept = std::ranges::all_of(_instances, IsKept);
  _reloadButton->SetActive(_displayReloadOrValidateButton && !areAllKept);
  _validateButton->SetActive(_displayReloadOrValidateButton && areAllKept);
}

// ---- the panel

void FightGamePhaseDiceChoice::OnOpen() {
  SetState(SHOW_DICE);
  if (_shouldShowDiceTimer) _fightGame->_fighterRounds->SetPlayerTime(_fightGame->Info().MaxTimer);
  OnShowDice();
  if (_diceAnimationEnabled) ManuallyShowDices();
}

void FightGamePhaseDiceChoice::OnClose() {
  SetState(TRANSITION_TO_FIGHT_ANIMATION);
  _tmpDices.reset();
  _diceContentDisplayer->Close();
}

void FightGamePhaseDiceChoice::SetState(DiceChoiceState state) {
  _dicesChoiceState = state;
  // States 2, 3 and 4 are final: the dice are locked and the clock stops. The order of the enum
  // matters here and in OnRollEnded.
  bool isFinal = state >= WAIT_FOR_LAST_ROLL;
  if (isFinal) {
    _diceContentDisplayer->ForceSelectAllDices();
    _fightGame->_fighterRounds->ResetTimer();
  }
  if (state == RELOAD_DICE)
    _reloadText->ChangeDynamicKeyAndLoad("_FIGHT_REROLL", "Relancer ({0})",
                                         {std::to_string(_fightController->RerollsLeft())});
  _diceContentDisplayer->ToggleReloadOrValidateButton(state == RELOAD_DICE);
  _prompt->Show(state == RELOAD_DICE);
  if (state == WAITING_FOR_ENEMY)
    _waitingForEnemy->Build();
  else
    _waitingForEnemy->End();
}

// A card can add dice but not take them away: 2 extra make 8, while -1 or no card leaves the usual
// 6.
static size_t NumberOfDicesOf(const card::FightCardVisual* card) {
  return COMMON_DICES_AMOUNT + size_t(card ? std::max(card->GetExtraDices(), 0) : 0);
}

size_t FightGamePhaseDiceChoice::GetNumberOfPlayerDices() const {
  return NumberOfDicesOf(SelectedPlayerCardPhase()->SelectedPlayerCard());
}

size_t FightGamePhaseDiceChoice::GetNumberOfEnemyDices() const {
  return NumberOfDicesOf(SelectedPlayerCardPhase()->SelectedOpponentCard());
}

DiceInfos FightGamePhaseDiceChoice::GetRandomDices(size_t count) {
  DiceInfos dice;
  for (size_t i = 0; i < count; ++i)
    dice.emplace_back(int32_t(i), EncodeServerDicesToEnum(engine::random::Range(0, 4)), false, false);
  return dice;
}

void FightGamePhaseDiceChoice::ManuallyShowDices() {
  if (_dicesChoiceState != SHOW_DICE || !_diceContentDisplayer->Dices().empty()) return;
  system::sounds::Play(SoundsType::ROLE_DICE_MUSIC);
  _fightGame->_drawer->_restingDice->Show(false);
  // The row must exist before the stored values are handed over, or SetPlayerDices would store
  // them again.
  _diceContentDisplayer->Build(GetNumberOfPlayerDices());
  if (_tmpDices) SetPlayerDices(*std::exchange(_tmpDices, std::nullopt));
}

// Without a row the values wait in _tmpDices for ManuallyShowDices, and later ones replace them.
// With a row, an empty list is ignored, as it would wipe out the dice.
void FightGamePhaseDiceChoice::SetPlayerDices(DiceInfos dice) {
  if (_diceContentDisplayer->Dices().empty())
    _tmpDices = std::move(dice);
  else if (!dice.empty())
    _diceContentDisplayer->FillAllDicesWithNewValues(dice);
}

void FightGamePhaseDiceChoice::OnRollEnded() {
  // A roll that ends after the choice is over must not bring the buttons back.
  if (_dicesChoiceState >= WAITING_FOR_ENEMY) return;
  bool isFirst = _dicesChoiceState == SHOW_DICE;
  SetState(_diceContentDisplayer->AreAllLocked() ? WAITING_FOR_ENEMY : RELOAD_DICE);
  if (isFirst) OnDiceShown();
}

void FightGamePhaseDiceChoice::ReloadDices() {
  system::sounds::PlayClick();
  if (_dicesChoiceState != RELOAD_DICE) return;
  // The state stays RELOAD_DICE while the dice tumble; OnRollEnded enters it again, which brings
  // the button back with a fresh count.
  _diceContentDisplayer->ToggleReloadOrValidateButton(false);
  // The dice must be collected before SetState: WAIT_FOR_LAST_ROLL selects them all, and none
  // would be left to roll.
  DiceInfos rolled = _diceContentDisplayer->RollUnselectedDices();
  // The count still includes the reroll being asked for, so 1 means that this is the last; with 2
  // the player can choose once more.
  if (_fightController->RerollsLeft() <= 1) SetState(WAIT_FOR_LAST_ROLL);
  _fightController->ReloadDiceWeWant(rolled);
}

void FightGamePhaseDiceChoice::ValidateDices() {
  system::sounds::PlayClick();
  if (_dicesChoiceState != RELOAD_DICE) return;
  SetState(WAITING_FOR_ENEMY);
  _fightController->ReloadDiceWeWant({});
}

void FightGamePhaseDiceChoice::GotNewRandomDices(const DiceInfos& dice) {
  if (!_diceContentDisplayer->Dices().empty())
    _diceContentDisplayer->FillPreviouslyUnselectedDicesWithNewValues(dice);
}

// This also catches dice that are tumbling after a reroll, as the state is still RELOAD_DICE. They
// are locked before they land.
void FightGamePhaseDiceChoice::DiceTimeOut() {
  if (_dicesChoiceState == RELOAD_DICE) SetState(WAIT_FOR_LAST_ROLL);
}

// If the player was still choosing, the time is up.
void FightGamePhaseDiceChoice::GotLastRandomDices(const DiceInfos& dice) {
  DiceTimeOut();
  SetPlayerDices(dice);
}

// The dice lie down where the fight's own row will take over.
void FightGamePhaseDiceChoice::LaunchFightAnimation(float timeAnimation) {
  SetState(TRANSITION_TO_FIGHT_ANIMATION);
  // SetState has just selected every die that has a value, so the marks are cleared after it.
  for (auto& die : _diceContentDisplayer->Dices()) die->HideBorder();
  SelectedPlayerCardPhase()->FightAnimationStarted(timeAnimation);
}

FightGamePhaseDiceChoice* MakeDiceChoice(engine::Parent screen) {
  using Panel = FightGamePhaseDiceChoice;
  // Both buttons lie here, because SwapReloadAndValidateButton shows one at a time.
  constexpr engine::Place kButton{150, 1706, 780, 140, engine::Bottom};
  auto* panel = engine::Make<Panel>(screen, {}, "dice choice");
  auto* row = engine::Make<DicesContentDisplayer>(panel, kTrayPlace, "dice");
  row->OnRollEnded.Add(panel, &Panel::OnRollEnded);
  panel->_diceContentDisplayer = row;

  auto reload = skin::MakeButton(panel, kButton, skin::Kind::Brass, {}, symbol::Reroll);
  reload->Owner()->SetName("reroll");
  reload->_clicked.Add(panel, &Panel::ReloadDices);
  panel->_reloadText = DynamicText(reload.text);
  row->_reloadButton = reload->Owner();
  auto validate =
      skin::MakeButton(panel, kButton, skin::Kind::Green, {"_FIGHT_VALIDATE", "Valider"}, symbol::Yes);
  validate->_clicked.Add(panel, &Panel::ValidateDices);
  row->_validateButton = validate->Owner();

  panel->_prompt = MakeFader(panel);
  skin::Label(panel->_prompt.get(), {32, 1856, 1016, 48, engine::Bottom}, type::Caption,
              {"_FIGHT_BLACK_DICE", "Coup final : +1 par [noir], et encore +2 dès quatre."},
              engine::Align::Center);
  skin::Paragraph(panel->_prompt.get(), kPromptPlace, {engine::Font::Heavy, 34, palette::kBrass},
                  {"_FIGHT_KEEP_DICE", "Touche les dés à garder"})
      ->SetAlign(engine::Align::Center);
  panel->_waitingForEnemy = MakeWaitingForEnemy(panel, kPromptPlace);
  return panel;
}

}  // namespace zolvek::ui::fight
