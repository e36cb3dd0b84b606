/*
 * Brings the two chosen cards to their places, sends the others to the benches and leads on to the
 * dice or to the fight. SelectCard starts one side's flight and a timer; OnLanded settles that
 * side, and once both have landed the versus runs and ends the choice phase. FightAnimationStarted
 * can cut in at any point: it drops the pending timers, settles both sides and sets its own timer
 * for the fight. The flags see to it that a step reached by two ways runs once.
 */
#include "game/table/cards/card_selected.hpp"

#include "game/table/cards/card_choice.hpp"
#include "game/table/fight_game.hpp"
#include "skin/blocks/rays.hpp"
#include "skin/look.hpp"
#include "skin/palette.hpp"

namespace zolvek::ui::fight::cardchoice {

using card::FightCardVisual;

// The action is taken by value because the routine outlives the call that starts it; a reference
// would dangle after the first wait.
static engine::Routine CallAfter(float seconds, engine::Callback<> action) {
  co_await engine::Seconds(seconds);
  action();
}

void FightGamePhaseCardSelected::After(float seconds, engine::Callback<> action) {
  StartRoutine(CallAfter(seconds, std::move(action)));
}

void FightGamePhaseCardSelected::ResetSelectedCard() {
  // A landing timer left from the last round could otherwise settle a newly chosen card in
  // mid-flight.
  StopRoutines();
  _choices = {};
  _isVersusDue = false;
  _isFightComing = false;
  _vsObject->Show(false);
}

FightCardVisual* FightGamePhaseCardSelected::SelectedCard(Side side) const {
  return _choices[size_t(side)].card.get();
}

// ---- to their places

void FightGamePhaseCardSelected::SelectCard(Side side, FightCardVisual* chosen) {
  _choices[size_t(side)] = {chosen};
  engine::SceneObject* place = (side == Side::Player ? _allyParent : _enemyParent).get();
  // Counts the benched cards alone, so they leave no gap: if the second of three fights, the first
  // goes to slot 0 and the third to slot 1.
  size_t waiting = 0;
  for (auto& card : _fightGame->_fightCardLister->CardsOf(side)) {
    bool fights = card.get() == chosen;
    FlyTo(card.get(), fights ? place : _fightGame->TinyCardDisplayer()->Slot(side, waiting++),
          _timeAnimationMoveCardOnSelection);
  }
  After(_timeAnimationMoveCardOnSelection, {this, [this, side] { OnLanded(side); }});
}

// On the bench, the small cards take over.
void FightGamePhaseCardSelected::Settle(Side side) {
  FightCardVisual* chosen = SelectedCard(side);
  // The test also marks the side as landed, so a second call changes nothing. Without a chosen
  // card the flag stays false.
  if (!chosen || std::exchange(_choices[size_t(side)].hasLanded, true)) return;
  FightCardLister& lister = *_fightGame->_fightCardLister;
  size_t waiting = 0;
  // Both lists are filled in one pass, so index i is the same card in each. The slots are counted
  // as in SelectCard, which puts the small card where the whole one flew.
  for (size_t i = 0; i < lister.CardsOf(side).size(); ++i) {
    auto& whole = lister.CardsOf(side)[i];
    auto& tiny = lister.TinyCardsOf(side)[i];
    bool fights = whole.get() == chosen;
    whole->Owner()->SetActive(fights);
    tiny->Owner()->SetActive(!fights);
    if (!fights) tiny->MoveToParent(_fightGame->TinyCardDisplayer()->Slot(side, waiting++));
  }
  chosen->ShowSheet(side == Side::Player ? FightCardVisual::Sheet::Right : FightCardVisual::Sheet::Left);
}

void FightGamePhaseCardSelected::OnLanded(Side side) {
  Settle(side);
  // Set before the event, so a listener can already run the versus by hand, or switch off the
  // automatic run below.
  _isVersusDue = _choices[0].hasLanded && _choices[1].hasLanded;
  if (side == Side::Player) _fightGame->_drawer->SetUp(true);
  if (side == Side::Enemy) OnEnemyCardSelectionAnimationFinished();
  if (_executeActionsAfterSelectionEnabled) ManuallyExecuteActionsAfterSelectionAnimation();
}

void FightGamePhaseCardSelected::ManuallyExecuteActionsAfterSelectionAnimation() {
  if (std::exchange(_isVersusDue, false)) AnimateVs();
}

void FightGamePhaseCardSelected::AnimateVs() {
  _vsObject->Show(true);
  SpringUp(_vsObject.get(), 2.2f);
  After(_timeAnimationVs, {_fightGame->PhaseOne(), &FightGamePhaseCardChoice::EndSelectCardPhase});
}

// ---- on to the dice, and to the fight

void FightGamePhaseCardSelected::MoveSelectedCardsOnDiceChoicePhase(engine::Callback<> endAction) {
  _vsObject->Show(false);
  _fightGame->_drawer->SetUp(true);
  After(Drawer::kSeconds, std::move(endAction));
}

void FightGamePhaseCardSelected::FightAnimationStarted(float seconds) {
  // Must come before the new timers, or it would stop them too. It also drops a running versus
  // countdown, so EndSelectCardPhase isn't called on top of the fight.
  StopRoutines();
  _isVersusDue = false;
  _isFightComing = true;
  _fightGame->_drawer->_restingDice->Show(false);
  for (Side side : {Side::Player, Side::Enemy}) Settle(side);
  MoveSelectedCardsOnDiceChoicePhase({});
  After(seconds, {this, &FightGamePhaseCardSelected::EndTransitionToFightAnimation});
}

void FightGamePhaseCardSelected::EndTransitionToFightAnimation() {
  // True only from FightAnimationStarted until here or a reset, so a direct call and the timer
  // together change the state once.
  if (!std::exchange(_isFightComing, false)) return;
  for (Choice& choice : _choices)
    if (choice.card) choice.card->HideAcquiredSeal();
  _fightGame->SetState(FightState::ANIMATE_FIGHT);
}

FightGamePhaseCardSelected* MakeCardPlaces(engine::Parent screen) {
  auto* places = engine::Make<FightGamePhaseCardSelected>(screen);
  places->_enemyParent = engine::Group(places, {748, 190, 300, 420, engine::Middle}, "enemy fighter");
  places->_allyParent = engine::Group(places, {32, 822, 300, 420, engine::Middle}, "own fighter");

  Fader* versus = MakeFader(places, {440, 606, 200, 200, engine::Middle}, "versus");
  skin::MakeRays(versus, {-200, -200, 600, 600});
  skin::Surface(versus, {}, look::Medal);
  skin::Label(versus, {}, {engine::Font::BlackItalic, 84, palette::kBrass}, {}, engine::Align::Center)
      ->SetText("VS");
  places->_vsObject = versus;
  return places;
}

}  // namespace zolvek::ui::fight::cardchoice
