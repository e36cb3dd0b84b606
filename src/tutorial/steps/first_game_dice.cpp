#include "engine/ui/image.hpp"
#include "game/table/dice/dice_choice.hpp"
#include "tutorial/steps/first_game.hpp"
#include "ui/cards/parts/fight_amount.hpp"
#include "ui/cards/parts/skill_content.hpp"

namespace AshvarKradel::Tutorial {

void TutorialStepFirstGame::OnShowDice() {
  _displayDiceCatched = true;
  _dicesRolled = false;
}

Routine TutorialStepFirstGame::RoutineWaitDiceState() {
  while (!std::exchange(_displayDiceCatched, false)) co_await NextFrame();
}

Routine TutorialStepFirstGame::RoutineWaitRollDicesAnimationPlayed() {
  while (!_dicesRolled && Table().DiceGamePhase()->IsOpen()) co_await NextFrame();
}

// ---- skills

Routine TutorialStepFirstGame::RoutineSpeechSeeYourSkills() {
  engine::Ref<CardVisual> card = SelectedCards().SelectedPlayerCard();
  if (!card) co_return;
  card->ToggleBigDescription(false);
  engine::Ref<engine::Image> catcher = &InputCatcher();
  engine::Color dim = catcher->GetColor();
  engine::Finally restore([&] {
    if (catcher) catcher->SetColor(dim);
  });
  catcher->SetColor({dim.r, dim.g, dim.b, 0});

  Routine skills = SayDuring(_yourHeroSkillsSpeech, RoutineShowPlayerSkills());
  co_await skills;
  if (card) PointAtSkill(*card, kFirstSkillLine, 0.2f, 1);
  co_await Say(_yourFirstSkillSpeech);
  if (card) PointAt(LeftMiddleOf(*card->FightAmount()->AmountField()->Owner()), 0.5f, 1);
  co_await Say(_swordAttacksSpeech);
}

Routine TutorialStepFirstGame::RoutineShowPlayerSkills() {
  auto& lines = SelectedCards().SelectedPlayerCard()->SkillContents();
  if (lines.empty()) co_return;
  Hand().SetRightPointer();
  Routine sweep = Sweep(LeftMiddleOf(*lines.front()->Owner()), LeftMiddleOf(*lines.back()->Owner()), 1);
  co_await sweep;
}

// ---- dice

static bool IsWorthKeeping(const zolvek::ui::fight::DiceInfo* die, const CardVisual* card) {
  if (!die || !card || die->IsSelected || die->IsLocked) return false;
  return std::ranges::any_of(card->SkillContents(), [&](auto& line) {
    return line && std::ranges::count(line->Skill().DicesType, die->Dice) > 0;
  });
}

std::pair<engine::SceneObject*, const ServerKey*> TutorialStepFirstGame::NextDiceMove() const {
  auto& row = *Table().DiceGamePhase()->DicesContentDisplayer();
  if (row.ValidateButton()->IsActive()) return {row.ValidateButton(), &_validateDiceSpeech};  // all are kept
  if (!row.ReloadButton()->IsActive()) return {};
  for (auto& die : row.Dices())
    if (die && IsWorthKeeping(die->DiceInfo(), SelectedCards().SelectedPlayerCard()))
      return {die->Owner(), &_lockDiceSpeech};
  return {row.ReloadButton(), &_rollDiceSpeech};
}

// The hand follows the dice as they lie, whatever the player does with them.
Routine TutorialStepFirstGame::RoutineSpeechLockDices() {
  Routine roll = RoutineWaitRollDicesAnimationPlayed();
  co_await roll;
  std::pair<engine::SceneObject*, const ServerKey*> shown;
  while (Table().DiceGamePhase()->IsOpen()) {
    auto move = NextDiceMove();
    if (move.first != shown.first) move.first ? TapOn(move.first) : Hand().Hide();
    if (move.second != shown.second) move.second ? Prompt(*move.second) : HideSpeech();
    shown = move;
    co_await NextFrame();
  }
  HideSpeech();
  Hand().Hide();
}

}  // namespace AshvarKradel::Tutorial
