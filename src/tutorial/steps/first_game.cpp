#include "tutorial/steps/first_game.hpp"

#include "engine/render/painter.hpp"
#include "engine/ui/image.hpp"
#include "game/table/dice/dice_choice.hpp"
#include "game/table/fight_game_rounds.hpp"
#include "game/zoom/big_card_with_send_to_fight_button.hpp"
#include "skin/blocks/gauge.hpp"
#include "skin/palette.hpp"
#include "skin/sprites/sprites.hpp"

namespace AshvarKradel::Tutorial {

bool TutorialStepFirstGame::CheckPreRequistites() const {
  return std::ranges::all_of(_preStepsRequiredBeforeStart,
                             [](auto& step) { return !step || step->IsCompleted(); });
}

Routine TutorialStepFirstGame::RoutineMainFlow() {
  while (!CheckPreRequistites() || IsAnotherLeading()) co_await NextFrame();
  _isBack = !IsIn(zolvek::system::scene::FightContext());
  Routine step = RoutineEnsureIsInGame(_welcomeBackSpeech);
  co_await step;
  step = WithinMatch(Lead(RoutineGuideMatch()));
  co_await step;
}

Routine TutorialStepFirstGame::RoutineGuideMatch() {
  SetupInitialState();
  engine::Finally restore([self = engine::Ref<TutorialStepFirstGame>(this)] {
    if (!self || !self->_fightController) return;
    self->ShowWholeTable();
    self->Table().DiceGamePhase()->EnableDiceAnimation();
    self->Table().FightGameRounds()->Player()->EmoteButton()->SetActive(true);
    self->Table().FightGameRounds()->_timer->Owner()->SetActive(true);
  });
  if (_isBack) co_await Say(_welcomeBackSpeech);

  Routine step = HoldSelectionActionsDuring(RoutineSpeechChooseFirstHero());
  co_await step;
  step = RoutineWaitDiceState();
  co_await step;
  step = RoutineSpeechSeeYourSkills();
  co_await step;
  Table().DiceGamePhase()->ManuallyShowDices();
  Table().DiceGamePhase()->EnableDiceAnimation();
  step = RoutineSpeechLockDices();
  co_await step;
  ShowWholeTable();

  step = RoutineSpeechDefense();
  co_await step;
  step = RoutineWaitDiceState();
  co_await step;
  step = RoutineSpeechLockDices();
  co_await step;

  step = RoutineWaitDiceState();
  co_await step;
  step = RoutineWaitRollDicesAnimationPlayed();
  co_await step;
  co_await Say(_endFirstGameSpeech);
  AddProgress("first_game", 1);
}

void TutorialStepFirstGame::SetupInitialState() {
  using Self = TutorialStepFirstGame;
  auto& rounds = *Table().FightGameRounds();
  for (engine::SceneObject* part :
       {rounds.Player()->Owner(), rounds.Enemy()->Owner(), rounds.Player()->EmoteButton(),
        rounds._timer->Owner(), Table().FightGame()->TinyCardDisplayer()->Owner()})
    part->SetActive(false);
  auto& dice = *Table().DiceGamePhase();
  dice.DisableDiceAnimation();
  dice.DisableDiceTimer();

  _displayDiceCatched = _firstEnemyCardSelectionCatched = _dicesRolled = false;
  dice.OnShowDice.Add(this, &Self::OnShowDice);
  dice.OnDiceShown.Add(this, &Self::OnDiceShown);
  SelectedCards().OnEnemyCardSelectionAnimationFinished.Add(this,
                                                            &Self::OnEnemyCardSelectionAnimationFinished);
}

void TutorialStepFirstGame::ShowWholeTable() {
  auto& rounds = *Table().FightGameRounds();
  auto& table = *Table().FightGame();
  for (engine::SceneObject* part : {rounds.Owner(), rounds.Player()->Owner(), rounds.Enemy()->Owner(),
                                    table.TinyCardDisplayer()->Owner(), table.FightModeDefenserDisplayer()})
    part->SetActive(true);
}

// ---- cards

// With their places, which stand still while they are dealt.
Subject TutorialStepFirstGame::OwnCards() const {
  auto& choice = *Table().FightGamePhase();
  auto& places = choice.LeftContainer()->Children();
  Subject cards(places.begin(), places.end());
  for (auto& card : choice.CardLister()->PlayerCardsInstance)
    for (auto& part : WholeOf(*card)) cards.push_back(part);
  return cards;
}

// The opponent chooses while she speaks: so the row, and the fighter's place with room for its strength.
Subject TutorialStepFirstGame::OpponentsSide() const {
  auto& places = Table().FightGamePhase()->RightContainer()->Children();
  Subject side(places.begin(), places.end());
  side.emplace_back(engine::Group(SelectedCards()._enemyParent.get()));
  side.back()->SetOffsets({0, -36}, {0, 0});
  return side;
}

// It fades out above and below.
static void DrawSoftShade(engine::Painter& painter, engine::Rect r) {
  constexpr float kFade = 170;
  engine::Color full = palette::kWhite, clear = full.WithAlpha(0);
  painter.Fill({r.x, r.y - kFade, r.width, kFade}, clear, clear, full, full);
  painter.Fill(r, full, full, full, full);
  painter.Fill({r.x, r.y + r.height, r.width, kFade}, full, full, clear, clear);
}

Routine TutorialStepFirstGame::RoutineSpeechChooseFirstHero() {
  auto& choice = *Table().FightGamePhase();
  for (engine::SceneObject* part :
       {choice.LeftContainer(), choice.RightContainer(), Table().FightGame()->FightModeAttackerDisplayer(),
        Table().FightGameRounds()->Player()->Owner(), Table().FightGameRounds()->Enemy()->Owner()})
    part->SetActive(true);
  Table().FightGame()->OpenState();
  while (!choice.CanChoose()) co_await NextFrame();
  CoverAggregats();
  co_await Say(_youAreAttackerSpeech);
  {
    engine::Ref<engine::Image> shade =
        engine::Make<engine::Image>(choice.RightContainer(), {}, "Tutorial black background");
    engine::Finally remove([&] {
      if (shade) engine::Destroy(shade->Owner());
    });
    shade->SetSprite(sprites::FromDrawing("soft shade", DrawSoftShade));
    shade->SetColor({0, 0, 0, 0.8f});
    co_await Say(_yourHeroesOnLeftSpeech, OwnCards());
  }
  Routine guidance = RoutineGuideCardChoice(_chooseHeroSpeech);
  co_await guidance;
  while (!_firstEnemyCardSelectionCatched) co_await NextFrame();
  co_await Say(_opponentChoosedHeroSpeech, Fighter(Side::Enemy));
}

Routine TutorialStepFirstGame::RoutineSpeechDefense() {
  while (!Match().OpponentPlayer->IsAttacking) co_await NextFrame();
  co_await Say(_youAreInDefenseSpeech, OpponentsSide());
  while (!Table().FightGamePhase()->CanChoose()) co_await NextFrame();
  Routine guidance = RoutineGuideCardChoice(_selectYourDefenderSpeech);
  co_await guidance;
}

// She is silent over an opponent's card, which can be opened too, and over a question.
Routine TutorialStepFirstGame::RoutineGuideCardChoice(ServerKey chooseSpeech) {
  using zolvek::ui::popup::BigCard::InFight::ControllerBigCardWithSendToFightButton;
  enum class Seen { Nothing, Cards, OwnCard };
  auto& bigCard =
      zolvek::system::Get<ControllerBigCardWithSendToFightButton>()->BigCardWithSendToFightButton();
  engine::SceneObject* send = bigCard.SendToFightButton()->Owner();
  engine::RoutineHandle sweep;
  engine::Finally stop([&] { sweep.Stop(); });
  auto withdraw = [&] {
    sweep.Stop();
    Hand().Hide();
    HideSpeech();
  };
  auto look = [&] {
    if (bigCard.IsOpen()) return send->IsActive() && !IsCovered(*send) ? Seen::OwnCard : Seen::Nothing;
    return AreOwnCardsInSight() ? Seen::Cards : Seen::Nothing;
  };
  for (Seen before = Seen::Nothing; Table().FightGamePhase()->CanChoose();) {
    Seen seen = look();
    if (std::exchange(before, seen) != seen) {
      withdraw();
      if (seen == Seen::Cards) {
        Prompt(chooseSpeech, OwnCards());
        sweep = StartRoutine(RoutineShowPlayerCardsToChoose());
      } else if (seen == Seen::OwnCard) {
        bigCard.Card()->ToggleBigDescription(false);
        Prompt(_confirmHeroSpeech, {bigCard.Card()->Owner(), bigCard.Card()->LevelSlot()});
        TapOn(send);
      }
    }
    co_await NextFrame();
  }
  withdraw();
}

Routine TutorialStepFirstGame::RoutineShowPlayerCardsToChoose() {
  auto& cards = Table().FightGamePhase()->CardLister()->PlayerCardsInstance;
  if (cards.empty()) co_return;
  Hand().SetStandardPointer();
  Routine sweep = Sweep(cards.front()->Owner(), cards.back()->Owner(), 2);
  co_await sweep;
}

void AddFirstGame(engine::SceneObject* holder, std::vector<engine::Ref<TutorialStep>> requiredBefore) {
  holder->Add<TutorialStepFirstGame>()->_preStepsRequiredBeforeStart = std::move(requiredBefore);
}

}  // namespace AshvarKradel::Tutorial
