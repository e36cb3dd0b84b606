#include "game/table/dice/dice_choice.hpp"
#include "skin/blocks/label.hpp"
#include "skin/palette.hpp"
#include "system/text/text_parser.hpp"
#include "tutorial/steps/first_game.hpp"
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

// For the bubble: its name, and what it does.
static engine::SceneObject* ExplainSkill(engine::Parent parent, const zolvek::ui::card::SkillContent* line) {
  if (!line || !line->Skill().IsShown) return nullptr;
  auto& skill = line->Skill();
  engine::Text* text = skin::Paragraph(parent, {}, {engine::Font::Medium, 38, palette::kRedInk, 46});
  text->SetTakesTaps(false);
  DynamicText(text)->ChangeDynamicTextWithoutKey(
      "<b>" + skill.LittleDescription + "</b> – " + skill.BigDescription, {std::to_string(skill.Value)});
  return text->Owner();
}

Routine TutorialStepFirstGame::RoutineSpeechSeeYourSkills() {
  engine::Ref<CardVisual> card = SelectedCards().SelectedPlayerCard();
  if (!card) co_return;
  card->ToggleBigDescription(false);
  Subject fighter = Fighter(Side::Player);
  Routine skills = SayDuring(_yourHeroSkillsSpeech, fighter, RoutineShowPlayerSkills());
  co_await skills;
  if (!card) co_return;
  PointAtSkill(*card, kFirstSkillLine, 0.2f, 1);
  co_await Say(_yourFirstSkillSpeech, fighter, ExplainSkill(this, card->GetSkill(kFirstSkillLine)));
  if (card) PointAtSword(*card);
  co_await Say(_swordAttacksSpeech, fighter);
  Hand().Hide();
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
    if (move.first && IsCovered(*move.first)) move = {};
    if (move.first != shown.first) move.first ? TapOn(move.first) : Hand().Hide();
    if (move.second != shown.second) move.second ? Prompt(*move.second, Fighter(Side::Player)) : HideSpeech();
    shown = move;
    co_await NextFrame();
  }
  HideSpeech();
  Hand().Hide();
}

}  // namespace AshvarKradel::Tutorial
