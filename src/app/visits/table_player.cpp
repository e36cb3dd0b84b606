#include "app/visits/table_player.hpp"

#include <algorithm>
#include <stdexcept>

#include "game/table/cards/card_choice.hpp"
#include "game/table/cards/card_selected.hpp"
#include "game/table/clash/animate_fight.hpp"
#include "game/table/dice/dice_choice.hpp"
#include "game/table/fight_game_ui_controller.hpp"

namespace zolvek::app {

using namespace ui::fight;

FightGameUIController* TablePlayer::Table() {
  auto table = system::Find<FightGameUIController>();
  return table && table->IsControllerBuilt() ? table.get() : nullptr;
}

bool TablePlayer::CanChooseCard() {
  return Table() && Table()->FightGamePhase()->CanChoose();
}

bool TablePlayer::CanChooseDice() {
  if (!Table()) return false;
  DicesContentDisplayer& row = *Table()->DiceGamePhase()->DicesContentDisplayer();
  return row.ReloadButton()->IsActiveInTree() || row.ValidateButton()->IsActiveInTree();
}

bool TablePlayer::ShowsVerdict() {
  return Table() && Table()->AnimationFight()->_verdict->IsShown();
}

void TablePlayer::ChooseCard() {
  size_t last = Table()->FightGame()->Info().PlayerCards.size() - 1;
  if (!_player.TapIfThere("_FIGHT_SEND"))
    _player.TapIfThere("own cards/card " + std::to_string(std::min(card, last)));
}

static bool IsOfUse(DiceInfo::DiceType face, const ui::card::CardVisual& fighter) {
  return face == DiceInfo::DiceType::BLACK ||
         std::ranges::any_of(fighter.CardInfo()->Skills,
                             [&](auto& skill) { return std::ranges::count(skill.DicesType, face) > 0; });
}

// One tap at a time: anything may happen between two.
void TablePlayer::ChooseDice() {
  if (std::exchange(_round, Table()->FightGame()->Info().CurrentRound) != _round) _rerollsUsed = 0;
  FightGamePhaseDiceChoice& panel = *Table()->DiceGamePhase();
  auto* fighter = panel.SelectedPlayerCardPhase()->SelectedPlayerCard();
  for (auto& die : panel.DicesContentDisplayer()->Dices()) {
    const DiceInfo& info = *die->DiceInfo();
    if (info.IsSelected || (_rerollsUsed < rerolls && !IsOfUse(info.Dice, *fighter))) continue;
    _player.TapIfThere("dice/die " + std::to_string(info.Index));
    return;
  }
  if (!_player.TapIfThere("_FIGHT_VALIDATE") && _player.TapIfThere("reroll")) ++_rerollsUsed;
}

void TablePlayer::PlayUntil(std::string_view what, const PatientPlayer::Condition& isSo) {
  constexpr int kMostTaps = 600;
  for (int taps = 0; taps < kMostTaps; ++taps) {
    _player.WaitUntil(what, [&] { return isSo() || CanChooseCard() || CanChooseDice(); });
    if (isSo()) return;
    bool isCard = CanChooseCard();
    if (isCard)
      ChooseCard();
    else
      ChooseDice();
    if (isSo()) return;
    _player.Wait(isCard ? 0.25 : 0.02);
  }
  throw std::runtime_error("played on and on without: " + std::string(what));
}

void TablePlayer::PlayUntilCardChoice() {
  PlayUntil("the turn to choose a card", CanChooseCard);
}

void TablePlayer::PlayUntilDice() {
  PlayUntil("the player's dice", CanChooseDice);
}

void TablePlayer::PlayUntilFight() {
  PlayUntil("the fight", [] { return Table() && Table()->AnimationFight()->IsOpen(); });
}

void TablePlayer::PlayRound() {
  _player.WaitUntil("the next round", [] { return !ShowsVerdict(); });
  PlayUntil("the round's verdict", ShowsVerdict);
}

void TablePlayer::PlayMatch() {
  _player.WaitUntil("the table", Table);
  PlayUntil("the end of the match", [] { return !Table(); });
}

}  // namespace zolvek::app
