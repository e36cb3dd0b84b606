/*
 * Draws the dice and turns their faces from the server's numbers into DiceType and back. A die can
 * tumble without knowing its face; SetNewValue supplies it at any moment, and Roll then shows it
 * and comes to rest. _realValueSetupped and the _rolling handle link the two. Rows create their
 * dice hidden through Spawn, and the kind of row decides whether they roll in or appear locked.
 */
#include "game/table/dice/dice_rows.hpp"

#include <algorithm>

#include "engine/base/random.hpp"
#include "engine/controls/button.hpp"
#include "skin/controls/die.hpp"
#include "ui/animation/effects.hpp"
#include "ui/animation/gif_animator.hpp"

namespace zolvek::ui::fight {

DiceInfo::DiceType EncodeServerDicesToEnum(int32_t face) {
  // Server face 2 becomes enum value 3, and goes back as 2.
  return face >= 0 && face <= 3 ? DiceInfo::DiceType(face + 1) : DiceInfo::DiceType::BLACK;
}

int32_t EncodeEnumDicesToServerDices(DiceInfo::DiceType face) {
  return face == DiceInfo::DiceType::EMPTY ? 3 : int32_t(face) - 1;
}

std::vector<int32_t> ConvertUIDiceToServerDice(const DiceInfos& dice) {
  std::vector<int32_t> faces;
  for (auto& die : dice) faces.push_back(EncodeEnumDicesToServerDices(die.Dice));
  return faces;
}

// ---- one die

void Dice::ShowFace() {
  _die->SetFace(_diceInfo ? dice::Face(int(_diceInfo->Dice) - 1) : dice::Face::Rolling);
}

void Dice::ShowBorder() {
  _die->SetMark(_diceInfo && _diceInfo->IsSelected && !_rolling.Running() ? dice::Mark::Kept
                                                                          : dice::Mark::None);
}

void Dice::HideBorder() {
  if (_diceInfo) _diceInfo->IsSelected = false;
  ShowBorder();
}

void Dice::StartRolling() {
  if (!_rolling.Running()) _rolling = StartRoutine(Roll());
}

// It shows its face for the second half of its last turn.
engine::Routine Dice::Roll() {
  engine::SceneObject* body = _die->Owner();
  float seconds = engine::random::Range(0.36f, 0.5f), turn = engine::random::Value() < 0.5f ? 360 : -360;
  _die->SetFace(dice::Face::Rolling);
  // Turns are repeated until the value is there. One that arrives in the second half of a turn
  // shows at once and needs no further turn.
  do {
    engine::Routine tumble = Tween(seconds, [this, body, turn](float part) {
      // The spin slows down: halfway through, the die has made three quarters of its turn, or 270
      // degrees.
      body->SetLocalAngles({0, 0, part < 1 ? turn * part * (2 - part) : 0});
      body->SetAnchoredPosition({0, part * (1 - part) * body->Size().y});
      if (part > 0.5f && _realValueSetupped) ShowFace();
    });
    co_await tumble;
  } while (!_realValueSetupped);
  // ShowBorder would hide the mark here, because this routine still counts as running.
  _die->SetMark(_diceInfo->IsSelected ? dice::Mark::Kept : dice::Mark::None);
}

void Dice::ShowOnSpawn() {
  Owner()->SetActive(true);
  SpringUp(this, 0.3f);
  StartRolling();
}

void Dice::ReRoll() {
  // _diceInfo stays, so index and lock can be read during the roll. If the die is already
  // tumbling, that routine goes on until the new value comes.
  _realValueSetupped = false;
  StartRolling();
}

void Dice::SetNewValue(const fight::DiceInfo& info) {
  _diceInfo = info;
  _diceInfo->SetRef(this);
  _realValueSetupped = true;
  if (!_rolling.Running()) ShowFace();
  ShowBorder();
}

// Nobody keeps a face that they haven't seen.
void Dice::ToggleSelection() {
  system::sounds::Play(SoundsType::SELECT_DICE_MUSIC);
  if (!_diceInfo || _diceInfo->IsLocked || _die->GetFace() == dice::Face::Rolling) return;
  _diceInfo->IsSelected = !_diceInfo->IsSelected;
  ShowBorder();
  OnToggled();
}

void Dice::ForceSelect() {
  if (_diceInfo) _diceInfo->IsSelected = _diceInfo->IsLocked = true;
  ShowBorder();
}

void Dice::LockOnAnimationPhase(const fight::DiceInfo& info) {
  SetNewValue({info.Index, info.Dice, false, true});
  _die->SetTakesTaps(false);
  Owner()->SetActive(true);
}

// The die must already have a value. As that still counts as known, Roll makes a single turn and
// shows the new face from its middle on.
void Dice::RollOnceAndSetValue(fight::DiceInfo::DiceType face) {
  _diceInfo->Dice = face;
  StartRolling();
}

void Dice::Flash() {
  engine::Instantiate(extension::runtime::ui::animate::BuildDieFlash, this)->Animate();
  SpringUp(this, 1.3f);
}

static Dice* BuildDice(engine::Parent row, engine::Place place, size_t index) {
  auto* view = engine::Make<Dice>(row, place, "die " + std::to_string(index));
  view->_die = skin::MakeDie(view, {});
  engine::Add<engine::Button>(view)->_clicked.Add(view, &Dice::ToggleSelection);
  view->Owner()->SetActive(false);
  return view;
}

// ---- a row

void DicesContentDisplayerBase::Spawn(size_t count) {
  // Called on the base by name: the override in DicesContentDisplayer would also stop routines and
  // switch buttons.
  DicesContentDisplayerBase::Close();
  count = std::min(count, MAX_DICES);
  auto [width, height] = Owner()->Size();
  // Up to six dice have the same size, more of them shrink. In a tray of 1016 by 220, six get a
  // step of 166 and nine one of 111.
  float step = std::min((width - 18) / float(std::max(count, COMMON_DICES_AMOUNT)), height),
        size = 0.8f * step;
  for (size_t i = 0; i < count; ++i) {
    float middle = width / 2 + (float(i) - float(count - 1) / 2) * step;
    engine::Place place{middle - size / 2, (height - size) / 2, size, size};
    _instances.emplace_back(engine::Instantiate(BuildDice, this, place, i));
  }
}

void DicesContentDisplayerBase::Close() {
  for (auto& die : std::exchange(_instances, {})) engine::Destroy(die->Owner());
}

void DicesContentAnimation::Build(const DiceInfos& dice) {
  Spawn(dice.size());
  for (size_t i = 0; i < _instances.size(); ++i) _instances[i]->LockOnAnimationPhase(dice[i]);
}

}  // namespace zolvek::ui::fight
