/*
 * Shows the two players, their points, the round and the time left. Each FighterDisplay keeps a
 * pointer into FightsInfo, so points added here change the match data as well, and that data must
 * outlive the display. ShowRound refreshes both sides and clears the clock; SetPlayerTime then
 * starts a countdown, which runs as a routine until it ends or ResetTimer stops it.
 */
#include "game/table/fight_game_rounds.hpp"

#include <algorithm>

#include "skin/blocks/gauge.hpp"
#include "skin/controls/button.hpp"
#include "skin/palette.hpp"
#include "skin/symbols.hpp"
#include "skin/tiles/avatar.hpp"
#include "skin/type.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/parts/card_layers.hpp"
#include "ui/shared/league_logo.hpp"

namespace zolvek::ui::fight {

using card::Around;
using card::Layer;
using engine::Align;
using engine::Font;
using engine::Parent;
using engine::Place;
using engine::SceneObject;

// ---- a player

void FighterDisplay::Build(FighterInfo* fighter) {
  _fighterInfo = fighter;
  _name->SetText(fighter->Name);
  _avatar->SetPlayer(fighter->PlayerId);
  _league->ShowLeague(fighter->LevelLeague);
}

void FighterDisplay::ShowRound() {
  _attackerText->SetActive(_fighterInfo->IsAttacker);
  _defenderText->SetActive(!_fighterInfo->IsAttacker);
  ShowPoints();
}

void FighterDisplay::ShowPoints() {
  // With 2 points the first two marks are filled; points beyond the last mark show no more than a
  // full row.
  for (size_t i = 0; i < _points.size(); ++i)
    _points[i]->SetSprite(sprites::RoundMark(int32_t(i) < _fighterInfo->Points));
}

void FighterDisplay::AddPoint() {
  int32_t& points = _fighterInfo->Points;
  // The old count is the index of the mark about to fill: going from 1 to 2, the second one
  // springs. Past the last mark the count rises without a spring.
  if (size_t(points) < _points.size()) SpringUp(_points[size_t(points)].get(), 4);
  if (points < INT32_MAX) ++points;
  ShowPoints();
}

void FighterDisplay::SetPoints(int32_t points) {
  _fighterInfo->Points = points;
  ShowPoints();
}

// Counts what is drawn, not what is stored: 5 points on three marks give 3.
int32_t FighterDisplay::ShownPoints() const {
  return int32_t(std::ranges::count_if(
      _points, [](auto& mark) { return mark->GetSprite() == sprites::RoundMark(true); }));
}

// Both roles lie at one place, as ShowRound shows one of them.
static SceneObject* MakeRole(Parent fighter, const skin::Words& words, engine::Color color) {
  return skin::Label(fighter, {270, 74, 180, 44}, {Font::Bold, 28, color}, words)->Owner();
}

static FighterDisplay* MakeFighterDisplay(Parent parent, const Place& place, std::string_view name) {
  constexpr int kPointsToWin = 3;
  auto* fighter = engine::Make<FighterDisplay>(parent, place, name);
  fighter->_avatar = engine::Make<skin::Avatar>(fighter, {0, 8, 108, 108});
  fighter->_league = MakeLeagueLogo(fighter, {62, 72, 60, 60});
  fighter->_name = skin::Label(fighter, {128, 14, place.w - 128, 52}, type::Name);
  fighter->_name->SetPlain(true);
  fighter->_attackerText = MakeRole(fighter, {"_FIGHT_ATTACKER", "Attaquant"}, palette::kBrass);
  fighter->_defenderText = MakeRole(fighter, {"_FIGHT_DEFENDER", "Défenseur"}, palette::kMist);
  for (int i = 0; i < kPointsToWin; ++i)
    fighter->_points.emplace_back(Layer(fighter, Around(148 + 44 * float(i), 96, 40)));
  return fighter;
}

// ---- saved rerolls

void DiceFightSupplement::Build(int32_t amount) {
  Owner()->SetActive(amount > 0);
  ChangeText(amount);
}

void DiceFightSupplement::ChangeText(int32_t amount) {
  _amount->SetText("x" + std::to_string(amount));
}

void DiceFightSupplement::ChangeWithAnimation(int32_t newAmount, int32_t toAdd) {
  ChangeText(newAmount);
  // A negative number brings its own sign: 2 reads "+2", -1 reads "-1".
  _addAnimation->SetText((toAdd > 0 ? "+" : "") + std::to_string(toAdd));
  // An earlier fade still running would fight over the same opacity.
  StopRoutines();
  // The value given to Eased falls from 3 to 0 in 1.2 s, passing 1 after 0.8 s.
  StartRoutine(Tween(1.2f, [this](float part) { _addAnimation->SetOpacity(Eased(3 - 3 * part)); }));
}

static DiceFightSupplement* MakeSupplement(Parent parent, const Place& place) {
  auto* saved = engine::Make<DiceFightSupplement>(parent, place, "saved rerolls");
  Layer(saved, {0, 4, 36, 36}, sprites::Symbol(symbol::Reroll))->SetColor(palette::kBrass);
  saved->_amount = skin::Label(saved, {46, 0, 70, 0}, type::Amount);
  saved->_addAnimation = skin::Label(saved, {120, 0, 70, 0}, {Font::Black, 34, palette::kBrass});
  return saved;
}

// ---- the round and its time

void FightGameRounds::Build(FightsInfo* fight) {
  _player->Build(&fight->Player);
  _enemy->Build(&fight->Enemy);
  ShowRound(fight->CurrentRound);
}

void FightGameRounds::ShowRound(int32_t round) {
  _roundAmount->ChangeDynamicKeyAndLoad("_FIGHT_ROUND", "Manche {0}", {std::to_string(round)});
  _player->ShowRound();
  _enemy->ShowRound();
  _middle->Show(true);
  // A time for this round must be set after this call, or it is lost.
  ResetTimer();
}

void FightGameRounds::SetPlayerTime(float seconds, engine::Callback<> timeOver) {
  // Stops an earlier countdown without calling its timeOver. A time of zero or less goes no
  // further: the idle sign shows, and the new callback isn't called either.
  ResetTimer();
  if (seconds <= 0) return;
  _idleSign->SetActive(false);
  _timer->SetFullTime(seconds);
  _countdown = StartRoutine(CountDown(seconds, std::move(timeOver)));
}

// By the real clock, as the server counts: it goes on in the background.
engine::Routine FightGameRounds::CountDown(float seconds, engine::Callback<> timeOver) {
  constexpr float kHurrySeconds = 10;
  // The end is fixed once and compared with the clock, so slow or skipped frames don't lengthen
  // the time. Of 30 s, 7.5 s left fill a quarter of the ring.
  double end = engine::Now().realTime + seconds;
  bool hurries = false;
  do {
    float left = float(end - engine::Now().realTime);
    _timer->SetFillAmount(left / seconds);
    // Raised once per countdown; one shorter than ten seconds hurries from its first pass.
    if (left < kHurrySeconds && !std::exchange(hurries, true)) OnHurry(true);
    co_await engine::NextFrame();
  } while (_timer->FillAmount() > 0);
  // Reached when the ring has run empty, not when ResetTimer stops the routine.
  timeOver();
}

void FightGameRounds::ResetTimer() {
  _countdown.Stop();
  _timer->SetFillAmount(0);
  _timer->SetFullTime(0);
  _idleSign->SetActive(true);
  // Sent at every reset, so listeners must bear it without an earlier OnHurry(true).
  OnHurry(false);
}

FightGameRounds* MakeFightGameRounds(Parent screen, Drawer& drawer) {
  auto* rounds = engine::Make<FightGameRounds>(screen, {}, "rounds");
  rounds->_enemy = MakeFighterDisplay(rounds, {32, 20, 580, 136}, "enemy");
  FighterDisplay* player =
      MakeFighterDisplay(drawer.AddShelf(rounds), {32, 1284, 456, 136, engine::Bottom}, "player");
  player->_emoteButton = skin::MakeRoundButton(player, {476, 20, 96, 96}, symbol::Emote)->Owner();
  player->_emoteButton->SetName("emote");
  player->_avatar->SetBrass(true);
  rounds->_player = player;

  Fader* middle = MakeFader(rounds, {0, 620, 1080, 172, engine::Middle});
  rounds->_middle = middle;
  engine::Text* round =
      skin::Label(middle, {32, 56, 402, 60}, {Font::Heavy, 40, palette::kIvory}, {}, Align::Center);
  round->Owner()->SetName("round");
  rounds->_roundAmount = DynamicText(round);
  rounds->_supplement = MakeSupplement(middle, {184, 120, 190, 44});
  rounds->_timer = engine::Make<skin::TimerRing>(middle, {454, 0, 172, 172}, "timer");
  // 86 is half of the ring's 172, which puts the sign in its centre.
  engine::Image* sign = Layer(rounds->_timer.get(), Around(86, 86, 70), sprites::Symbol(symbol::Fight));
  sign->SetColor(palette::kMist.WithAlpha(0.6f));
  rounds->_idleSign = sign->Owner();
  return rounds;
}

WaitingForEnemy* MakeWaitingForEnemy(Parent parent, const Place& place) {
  Fader* fader = MakeFader(parent, place, "waiting");
  // The spinner reaches from 12 to 76, left of the words that begin at 96.
  engine::Make<skin::Spinner>(fader, Around(44, place.h / 2, 64));
  skin::Paragraph(fader, {96, 0, 0, 0}, type::Second, {"_FIGHT_WAITING", "L’adversaire réfléchit…"},
                  Align::Left)
      ->SetAlign(Align::Left);
  return engine::Add<WaitingForEnemy>(fader);
}

}  // namespace zolvek::ui::fight
