/*
 * Applies one command to a match and gathers what the players are told and when the next alarm is
 * due. Hear lets a command through only when it fits the state of the match, and the phases then
 * lead on: a card from each side, dice on both, the fight, and a playback whose alarm starts the
 * next round. The methods of Referee share one Ruling through references. Clash settles the blows;
 * score, messages and the end of the match are settled here.
 */
#include "server/match/referee/referee.hpp"

#include <algorithm>

#include "networking/realtime/rq_rp.hpp"
#include "server/match/referee/clash.hpp"

namespace server::referee {

using engine::Value;
using engine::ValueList;
using engine::ValueTable;
using Phase = Match::Phase;

static constexpr int32_t kPointsToWin = 3, kRerolls = 2, kCommonDice = 6, kMostDice = 9;
static constexpr int32_t kSecondsShown = 30;
static constexpr double kSecondsAllowed = kSecondsShown + 20;  // a link may hold a move up for as long
static constexpr double kSecondsAfterPlayback = 1;
static constexpr int32_t kPause = 800, kDiceRows = 1500, kRoundResult = 2250, kMatchResult = 1000,
                         kLeavePause = 3000;  // milliseconds

static Value ListOf(const Dice& dice) {
  return ValueList(dice.begin(), dice.end());
}

static Value Records(const Side& side, bool onlyWaiting) {
  ValueList cards;
  for (const Card& card : side.deck)
    if (!onlyWaiting || !card.round) cards.push_back(card.Record());
  return cards;
}

namespace {

class Referee {
 public:
  explicit Referee(Ruling& ruling) : _ruling(ruling), _match(ruling.match), _sides(ruling.match.sides) {}
  void Hear(const Command& command);

 private:
  void BeginRound();
  void AskForCard(Phase phase);
  void PlayCard(size_t side, size_t place);
  void ThrowDice();
  void KeepDice(size_t side, const std::vector<bool>& rolled);
  void CloseDice(size_t side);
  int32_t Roll(Side& side);
  void Fight();
  Fighter SendToFight(Side& side);
  Script ShowDice(size_t side) const;
  void ShowRoundResult(Script& script, size_t side, std::optional<size_t> winner) const;
  void OnAlarm();
  void Leave(size_t side);
  void TellOfLeaving();
  Value ShowMatchResult(Script& script, size_t side) const;

  void Enter(Phase phase, double seconds = kNever);
  void Tell(size_t side, const char* command, Value data, Value result = {});

  Ruling& _ruling;
  Match& _match;
  std::array<Side, 2>& _sides;
};

void Referee::Hear(const Command& command) {
  using Kind = Command::Kind;
  if (command.kind == Kind::Begin && _match.phase == Phase::Ready) BeginRound();
  // Chooser is empty outside the two card phases, and an empty optional equals no side.
  if (command.kind == Kind::PlayCard && _match.Chooser() == command.side)
    PlayCard(command.side, command.card);
  if (command.kind == Kind::KeepDice && _match.phase == Phase::Dice) KeepDice(command.side, command.rolled);
  if (command.kind == Kind::Leave && !_match.IsDecided()) Leave(command.side);
  if (command.kind == Kind::Alarm) OnAlarm();
}

// Where Enter isn't called, the ruling has no alarm and the one set before still counts, so
// rolling again buys no time.
void Referee::Enter(Phase phase, double seconds) {
  _match.phase = phase;
  _ruling.alarm = seconds;
}

void Referee::Tell(size_t side, const char* command, Value data, Value result) {
  _ruling.messages.push_back({side, command, std::move(data), std::move(result)});
}

// ---- cards

void Referee::BeginRound() {
  // The first round keeps the attacker it was given; after that the sides take turns.
  if (++_match.round > 1) _match.attacker = 1 - _match.attacker;
  std::array<Value, 2> benches{Records(_sides[0], true), Records(_sides[1], true)};
  for (size_t side : {0, 1}) {
    Side& own = _sides[side];
    own.fighter.reset();
    // A side that saves rerolls and has 1 left starts with 3.
    own.rerolls = kRerolls + (own.savesRerolls ? own.rerolls : 0);
    ValueTable state{{"user_bench", benches[side]},
                     {"opp_bench", benches[1 - side]},
                     {"user_mode_fight", side == _match.attacker ? 0 : 1},
                     {"opp_mode_fight", side == _match.attacker ? 1 : 0},
                     {"user_score", own.score},
                     {"opp_score", _sides[1 - side].score},
                     {"stack_try", own.rerolls},
                     {"timer", _match.areDiceTimed ? kSecondsShown : 0}};
    for (auto& [key, value] : std::exchange(own.announcement, {})) state.Set(key, value);
    Tell(side, RQ_RP::RP_MATCH_LAUNCH, std::move(state));
  }
  // One bench stands for both, which needs decks of equal size. With a single card left there is
  // nothing to choose. Fight ends the match when no card waits, so front() below finds one.
  if (benches[0].Size() > 1) return AskForCard(Phase::Attack);
  for (Side& side : _sides) side.fighter = side.Bench().front();
  ThrowDice();
}

void Referee::AskForCard(Phase phase) {
  // The phase is set first, since Chooser below reads it.
  Enter(phase, _match.areCardsTimed ? kSecondsAllowed : kNever);
  if (_match.areCardsTimed)
    Tell(*_match.Chooser(), RQ_RP::RP_START_TIMER, Value::List({std::to_string(kSecondsShown), "0"}));
}

void Referee::PlayCard(size_t side, size_t place) {
  Side& own = _sides[side];
  if (place >= own.Bench().size()) return;
  // A place on the bench isn't one in the deck: when card 0 of four has fought, the bench is 1, 2,
  // 3 and place 1 means card 2.
  own.fighter = own.Bench()[place];
  Tell(side, RQ_RP::RP_END_TIMER, Value::List());
  Tell(side, RQ_RP::RP_DISPLAY_CARD_FIGHT,
       ValueTable{{"user_id", own.user}, {"id_collection", own.deck[*own.fighter].id}});
  bool attacks = side == _match.attacker;
  Tell(1 - side, attacks ? RQ_RP::RP_CHOICE_CARD_DEF : RQ_RP::RP_CHOICE_CARD,
       ValueTable{{"opp_card_active", std::to_string(place)}});
  if (attacks)
    AskForCard(Phase::Defence);
  else
    ThrowDice();
}

// ---- dice

int32_t Referee::Roll(Side& side) {
  if (side.dealt.empty()) return _match.chance.Below(kFaces);
  int32_t face = side.dealt.front();
  side.dealt.erase(side.dealt.begin());
  return face;
}

// Four to keep and two to roll again, which then fit too: so the pupil locks, rolls and validates.
static Dice DiceForALesson(const Card& card) {
  if (card.skills.empty() || card.skills[0].dice.empty()) return {};
  const Dice& set = card.skills[0].dice;
  int32_t useless = 0;
  while (useless < kFaces - 1 && std::ranges::count(set, useless) > 0) ++useless;
  auto fitting = [&](size_t number) { return set[number % set.size()]; };
  // For a set of 1, 2, 3 the useless face is 0: a row of six shows 1, 0, 2, 3, 0, 1, and the two
  // zeros, rolled again, become 2 and 3.
  return {fitting(0), useless, fitting(1), fitting(2), useless, fitting(3), fitting(4), fitting(5)};
}

void Referee::ThrowDice() {
  Enter(Phase::Dice, _match.areDiceTimed ? kSecondsAllowed : kNever);
  for (size_t side : {0, 1}) {
    Side& own = _sides[side];
    own.areDiceFinal = false;
    own.rerollsUsed = 0;
    if (own.isTaught && _match.round == 1 && own.dealt.empty())
      own.dealt = DiceForALesson(own.deck[*own.fighter]);
    // A negative bonus still leaves six dice, and a bonus of 5 stops at nine.
    own.dice.resize(
        size_t(std::clamp(kCommonDice + own.deck[*own.fighter].bonusDice, kCommonDice, kMostDice)));
    for (int32_t& die : own.dice) die = Roll(own);
    Tell(side, RQ_RP::RP_CHOICE_CARD, ValueTable{{"dice_result", ListOf(own.dice)}});
  }
}

void Referee::KeepDice(size_t side, const std::vector<bool>& rolled) {
  Side& own = _sides[side];
  if (own.areDiceFinal) return;
  // An empty list counts as keeping all the dice, so this comes before the check of its length.
  if (std::ranges::count(rolled, true) == 0) return CloseDice(side);
  if (rolled.size() != own.dice.size()) return;
  // -1 stands for a die that wasn't rolled again.
  Dice changes(own.dice.size(), -1);
  for (size_t i = 0; i < rolled.size(); ++i)
    if (rolled[i]) changes[i] = own.dice[i] = Roll(own);
  ++own.rerollsUsed;
  // CloseDice sends the whole row, so the last reroll needs no message of its own. It also bars
  // further rolls, which keeps rerolls from dropping below 0.
  if (--own.rerolls == 0) return CloseDice(side);
  Tell(side, RQ_RP::RP_DICE_RESULT,
       ValueTable{{"nb_retry", own.rerolls}, {"stack_try", own.rerolls}, {"dice_result", ListOf(changes)}});
}

void Referee::CloseDice(size_t side) {
  Side& own = _sides[side];
  // Each side closes only once a round, so Fight runs once: if the alarm closes side 0 when side 1
  // is already final, that starts the fight, and the call for side 1 ends here.
  if (std::exchange(own.areDiceFinal, true)) return;
  Tell(side, RQ_RP::RP_DICE_RESULT,
       ValueTable{{"nb_retry", 0}, {"stack_try", own.rerolls}, {"dice_result", ListOf(own.dice)}});
  if (_sides[1 - side].areDiceFinal) Fight();
}

// ---- the round's fight

Fighter Referee::SendToFight(Side& side) {
  Fighter fighter{side.user, side.deck[*side.fighter], {}, side.dice};
  // Marked before Bench is asked, or the fighter would be among its own waiting cards. Those
  // pointers lead into the match's deck, so what Clash does to waiting cards lasts.
  fighter.card.round = _match.round;
  for (size_t place : side.Bench()) fighter.waiting.push_back(&side.deck[place]);
  return fighter;
}

void Referee::Fight() {
  std::array<Fighter, 2> fighters{SendToFight(_sides[0]), SendToFight(_sides[1])};
  Script clash = Clash(fighters[_match.attacker], fighters[1 - _match.attacker], _match.chance);
  std::optional<size_t> winner;
  // Damage dealt is the other card's damage taken, so at most one side can win; equal damage
  // leaves no winner.
  for (size_t side : {0, 1})
    if (fighters[side].card.damageTaken < fighters[side].card.damageDealt) winner = side;
  bool isDeciding = winner && ++_sides[*winner].score == kPointsToWin;
  bool isLast = isDeciding || fighters[0].waiting.empty();

  for (size_t side : {0, 1}) {
    Script script = ShowDice(side);
    script.Append(clash);
    ShowRoundResult(script, side, winner);
    // Pause, dice and round result take 800 + 1500 + 2250 = 4550 ms; the clash comes on top, and
    // the alarm follows one second after the end. After the last round no alarm falls due.
    if (isLast)
      Enter(Phase::Over);
    else
      Enter(Phase::Playback, script.Seconds() + kSecondsAfterPlayback);
    Value result = isLast ? ShowMatchResult(script, side) : Value();
    Tell(side, RQ_RP::RP_START_ROUND, ValueTable{{"anim_list", script.Sequences()}}, result);
  }
}

Script Referee::ShowDice(size_t side) const {
  ValueTable rows{{"user_dice_res", ListOf(_sides[side].dice)},
                  {"opp_dice_res", ListOf(_sides[1 - side].dice)}};
  Script script;
  script.BeginSequence(kPause);
  script.Add(ANIM_USER_DICE_PLAYING);
  script.BeginSequence(kDiceRows);
  script.Add(ANIM_FIGHT_BEGIN, {{"user_id", _sides[side].user}, {"args", rows}});
  return script;
}

// Without the records that remove the beaten card: clients draw them as a blow that a shield stops.
void Referee::ShowRoundResult(Script& script, size_t side, std::optional<size_t> winner) const {
  script.BeginSequence(kRoundResult);
  Result result = !winner ? Result::Draw : *winner == side ? Result::Win : Result::Loss;
  script.Add(ANIM_RESULT_ROUND, {{"user_id", _sides[side].user},
                                 {"value", int32_t(result)},
                                 {"scoreUser", _sides[side].score},
                                 {"scoreOpp", _sides[1 - side].score}});
}

// ---- time, and the end

void Referee::OnAlarm() {
  // Being late with a card loses the match, while being late with dice only makes them final as
  // they lie.
  if (auto late = _match.Chooser()) {
    Leave(*late);
  } else if (_match.phase == Phase::Dice) {
    CloseDice(0);
    CloseDice(1);
  } else if (_match.phase == Phase::Playback) {
    if (_match.leaver)
      TellOfLeaving();
    else
      BeginRound();
  }
}

// A round that is being shown is shown to its end.
void Referee::Leave(size_t side) {
  // Naming the leaver decides the match: a second Leave changes nothing, and ResultOf no longer
  // looks at the score. During a playback, the alarm calls TellOfLeaving later.
  _match.leaver = side;
  if (_match.phase != Phase::Playback) TellOfLeaving();
}

void Referee::TellOfLeaving() {
  Enter(Phase::Over);
  for (size_t side : {0, 1}) {
    Script script;
    script.BeginSequence(kLeavePause);
    script.Add(ANIM_USER_DICE_PLAYING);
    Value result = ShowMatchResult(script, side);
    Tell(side, RQ_RP::RP_LEAVE,
         ValueTable{{"leave_result", int32_t(_match.ResultOf(side))},
                    {"user_score", _sides[side].score},
                    {"opp_score", _sides[1 - side].score},
                    {"anim_list", script.Sequences()}},
         result);
  }
}

Value Referee::ShowMatchResult(Script& script, size_t side) const {
  script.BeginSequence(kMatchResult);
  script.Add(ANIM_RESULT_MATCH, {{"value", int32_t(_match.ResultOf(side))},
                                 {"endReason", _match.leaver ? "time_out" : ""},
                                 {"deckUser", Records(_sides[side], false)},
                                 {"deckOpp", Records(_sides[1 - side], false)}});
  // The sequence was begun just above and holds only this record, so the first entry is the one.
  return script.Sequences().back()[size_t(0)];
}

}  // namespace

// The match comes by value and goes back inside the ruling, so a copy that the caller kept stays
// as it was.
Ruling Rule(Match match, const Command& command) {
  Ruling ruling{std::move(match)};
  Referee(ruling).Hear(command);
  return ruling;
}

}  // namespace server::referee
