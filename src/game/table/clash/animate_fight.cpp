/*
 * Runs the panel where the two selected cards fight, and shows how the round ended. Opening it
 * builds the dice from _playerDices and _enemyDices, which must be filled by then, and hands both
 * fighters to the time line. SetVictoryState later takes the result, marks the winner and has
 * ExplainVictory give a reason drawn from the damage counters. The cards come from the card
 * places, so their selection has to last until the result is shown.
 */
#include "game/table/clash/animate_fight.hpp"

#include "engine/ui/canvas_group.hpp"
#include "game/table/cards/card_selected.hpp"
#include "game/table/clash/damage_counters.hpp"
#include "game/table/clash/fight_animation_time_line.hpp"
#include "game/table/dice/dice_choice.hpp"
#include "game/table/fight_game_rounds.hpp"
#include "skin/look.hpp"
#include "skin/palette.hpp"
#include "skin/type.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/parts/card_picture.hpp"

namespace zolvek::ui::fight {

using datas::WinState;

void FightGamePhaseAnimateFight::OnOpen() {
  _playerDicesDisplayer->Build(_playerDices);
  _enemyDicesDisplayer->Build(_enemyDices);
  SetupTimeLineFromAllInfoWeHAve();
  _fightGame->_fighterRounds->_middle->Show(false);
  _counters->Show(true);
  _enemyTray->Show(true);
}

void FightGamePhaseAnimateFight::SetupTimeLineFromAllInfoWeHAve() {
  auto cardOf = [&](Side side) { return _fightGame->FightGamePhaseCardSelected()->SelectedCard(side); };
  auto nameOf = [&](Side side) { return cardOf(side) ? cardOf(side)->CardInfo()->CardName : ""; };
  // With no card on either side both names are empty and thus equal, so the players' names are
  // used then too.
  bool areTwins = nameOf(Side::Player) == nameOf(Side::Enemy);  // then their players' names tell them apart
  // Labels the side's damage counter before the time line receives it. The card passed on is null
  // if none was selected.
  auto prepare = [&](Side side, const FighterInfo& fighter, DicesContentAnimation* dice) {
    FightAnimationDamageUpdater* damage = _fightAnimationUpdater->Of(side);
    damage->Build(areTwins ? fighter.Name : nameOf(side));
    return FighterTimeLineInfo{cardOf(side), fighter.FighterId, dice, damage};
  };
  _timeLine->Build({prepare(Side::Player, _fightGame->Info().Player, _playerDicesDisplayer.get()),
                    prepare(Side::Enemy, _fightGame->Info().Enemy, _enemyDicesDisplayer.get())});
}

void FightGamePhaseAnimateFight::OnClose() {
  _timeLine->Close();
  // The enemy's dice need no call here: they lie inside _enemyTray and go with it.
  _playerDicesDisplayer->Close();
  for (Fader* part : {_counters.get(), _enemyTray.get(), _verdict.get()}) part->Show(false);
}

// ---- the end of a round

void FightGamePhaseAnimateFight::SetVictoryState(WinState winState) {
  // Stands before the check for an open panel, so the point is counted even if the panel has
  // closed already. A draw gives nobody a point.
  if (winState != WinState::DRAW) ShowWinner(winState == WinState::WIN ? Side::Player : Side::Enemy);
  if (!IsOpen()) return;
  // The tray covers y 584 to 678 and the medal begins at 596, so the two would overlap.
  _enemyTray->Show(false);
  _verdict->Show(true);
  _winIcon->SetSprite(sprites::OutcomeMedal(sprites::Outcome(winState)));
  SpringUp(_winIcon.get(), 0.2f);
  ExplainVictory(winState);
}

void FightGamePhaseAnimateFight::ExplainVictory(WinState winState) {
  // Indexed by the value of WinState, so the rows must keep the order of that enum: won, lost,
  // drawn.
  static const struct {
    ServerKey title, reason;
  } kVerdicts[] = {
      {{"_FIGHT_ROUND_WON", "Manche gagnée"},
       {"_FIGHT_LESS_DAMAGE", "Ta carte a subi moins de dégâts : {0} contre {1}"}},
      {{"_FIGHT_ROUND_LOST", "Manche perdue"},
       {"_FIGHT_MORE_DAMAGE", "Ta carte a subi plus de dégâts : {0} contre {1}"}},
      {{"_FIGHT_ROUND_DRAWN", "Manche nulle"}, {"_FIGHT_SAME_DAMAGE", "Autant de dégâts des deux côtés"}}};
  // The side with less damage should have won. Own 3 against 5 bears out WIN, and the sentence
  // ends in "3 contre 5"; own 5 against 3 with WIN leaves just the title.
  int32_t own = _fightAnimationUpdater->Of(Side::Player)->Damage();
  int32_t other = _fightAnimationUpdater->Of(Side::Enemy)->Damage();
  auto& [title, reason] = kVerdicts[size_t(winState)];
  _verdictTitle->ChangeDynamicKeyAndLoad(title);
  _verdictReason->ChangeDynamicKeyAndLoad(reason, {std::to_string(own), std::to_string(other)});
  // The server decides. Where the counters don't bear it out, no reason is given.
  _verdictReason->Owner()->SetActive(winState == (own < other   ? WinState::WIN
                                                  : own > other ? WinState::LOSE
                                                                : WinState::DRAW));
}

void FightGamePhaseAnimateFight::ShowWinner(Side winner) {
  FightGameRounds& rounds = *_fightGame->_fighterRounds;
  (winner == Side::Player ? rounds.Player() : rounds.Enemy())->AddPoint();
  _fightAnimationUpdater->Of(winner)->_winnerRim->Show(true);
  Side loser = winner == Side::Player ? Side::Enemy : Side::Player;
  // Only the picture turns grey, not the whole card. Nothing turns it back, because the next round
  // is dealt with fresh views.
  if (auto* beaten = _fightGame->FightGamePhaseCardSelected()->SelectedCard(loser))
    engine::Add<engine::CanvasGroup>(beaten->_picture.get())->SetGrey(true);
}

// What fades out when the panel closes stands beside it.
FightGamePhaseAnimateFight* MakeAnimateFight(engine::Parent screen) {
  auto* panel = engine::Make<FightGamePhaseAnimateFight>(screen, {}, "fight");
  panel->_timeLine = engine::Add<FightAnimationTimeLine>(panel);
  panel->_playerDicesDisplayer = engine::Make<DicesContentAnimation>(panel, kTrayPlace, "own dice");

  panel->_enemyTray = MakeFader(screen, {32, 584, 684, 94, engine::Middle}, "enemy dice");
  skin::Surface(panel->_enemyTray.get(), {}, look::DiceTray);
  panel->_enemyDicesDisplayer =
      engine::Make<DicesContentAnimation>(panel->_enemyTray.get(), {12, 2, -12, -2});

  // Both damage counters are built inside this one, so showing or hiding it covers the two sides
  // at once.
  panel->_counters = MakeFader(screen);
  panel->_fightAnimationUpdater = MakeDamageCounters(panel->_counters.get());
  return panel;
}

// Sets the members that SetVictoryState and OnClose use without a null check, so it has to run
// before either of them.
void AddVerdict(FightGamePhaseAnimateFight* panel, engine::Parent screen) {
  Fader* verdict = MakeFader(screen, {}, "verdict");
  panel->_verdict = verdict;
  panel->_winIcon = card::Layer(verdict, {430, 596, 220, 220, engine::Middle});
  engine::Shape* paper = skin::Surface(verdict, kTrayPlace, look::PlainPaper);
  panel->_verdictTitle =
      DynamicText(skin::Label(paper, {40, 34, -40, 80}, type::PopupTitle, {}, engine::Align::Center));
  engine::Text* reason = skin::Label(paper, {40, 120, -40, 60}, type::Waiting, {}, engine::Align::Center);
  reason->SetSmallest(0.7f);
  panel->_verdictReason = DynamicText(reason);
}

}  // namespace zolvek::ui::fight
