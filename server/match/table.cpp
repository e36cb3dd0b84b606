#include "server/match/table.hpp"

#include "networking/realtime/rq_rp.hpp"
#include "server/modes/leagues/standing.hpp"
#include "server/realtime/fight_server.hpp"

namespace server {

using referee::Command;

static constexpr int32_t kFirstCardIds[] = {501, 601};

// The computer, when it plays, has the second seat.
Table::Table(World& world, std::array<Seat, 2> seats, Terms terms, referee::Chance chance)
    : _world(world),
      _seats(std::move(seats)),
      _terms(std::move(terms)),
      _computer{_seats[1].isEasy, referee::Chance(chance.Next())},
      _startedAt(world.Now()) {
  _match.attacker = _terms.firstAttacker.value_or(chance.Below(2));
  _match.chance = chance;
  _match.areCardsTimed = _terms.areCardsTimed;
  _match.areDiceTimed = _terms.areDiceTimed;
  for (size_t side : {0, 1}) {
    const Seat& seat = _seats[side];
    referee::Side& own = _match.sides[side];
    own.user = seat.guest;
    own.deck = MatchCards(world, seat.deck, kFirstCardIds[side], seat.player, seat.guest);
    own.dealt = seat.dealt;
    own.isTaught = seat.isTaught;
    if (!seat.guest) continue;
    own.savesRerolls = (*world.players.OfId(seat.player))["diceSaverModeFinishTime"].AsLong() > world.Now();
    own.announcement = Announcement(side);
  }
}

ValueTable Table::Announcement(size_t side) const {
  ValueTable keys{{"userID_1", _seats[0].guest},
                  {"pve", _seats[1].guest ? 0 : 1},
                  {"training_ia", _terms.IsTraining()},
                  {"dice_saver_mode", _match.sides[side].savesRerolls}};
  for (size_t shown : {side, 1 - side}) {
    const Seat& seat = _seats[shown];
    const ValueTable& ranked = *_world.players.OfId(seat.player ? seat.player : _seats[side].player);
    std::string prefix = shown == side ? "user" : "opp";
    keys.Set(prefix + "_id", seat.guest);
    keys.Set(prefix + "PID", seat.player);
    keys.Set(prefix + "_pseudo", seat.name);
    keys.Set(prefix + "_ligue", LeagueOf(_world, ranked));
    keys.Set(prefix + "_ligue_position", seat.player ? PositionOf(_world, ranked) : 0);
  }
  return keys;
}

void Table::Apply(const Command& command) {
  referee::Ruling ruling = Rule(_match, command);
  _match = std::move(ruling.match);
  if (_match.IsDecided() && !_finished) Settle();
  for (const referee::Message& message : ruling.messages) Send(message);
  if (ruling.alarm) SetAlarm(*ruling.alarm);
  if (!ruling.messages.empty()) LetComputerMove();
}

void Table::Send(const referee::Message& message) {
  Guest* guest = _world.fight->Find(_seats[message.side].guest);
  if (!guest) return;
  if (message.result.IsTable()) AddToResult(message.result.AsTable(), message.side);
  if (message.data.IsTable()) return _world.fight->TellJson(*guest, message.command, message.data.AsTable());
  std::vector<std::string> texts;
  for (const Value& text : message.data.AsList()) texts.push_back(text.AsText());
  _world.fight->TellText(*guest, message.command, texts);
}

void Table::RelayEmote(size_t side, int64_t emote) {
  ValueTable data{{"id_emote", emote}, {"id_sender", _seats[side].guest}, {"delay", 0}};
  for (size_t to : {0, 1}) Send({to, RQ_RP::RP_RECEIVE_EMOTE, data});
}

// ---- time

Timer Table::ApplyAfter(double seconds, Command command) {
  return _world.After(seconds, [table = weak_from_this(), command] {
    if (auto kept = table.lock()) kept->Apply(command);
  });
}

void Table::SetAlarm(double seconds) {
  _world.Cancel(_alarm);
  if (seconds != referee::kNever) _alarm = ApplyAfter(seconds, {Command::Kind::Alarm});
}

void Table::LetComputerMove() {
  if (_seats[1].guest) return;
  _world.Cancel(_move);
  auto move = _computer.Move(_match, 1);
  if (move && move->kind == Command::Kind::PlayCard)
    _move = ApplyAfter(_terms.reflection, *move);
  else if (move)
    Apply(*move);
}

// ---- the end

static FoughtCard AsFought(const referee::Card& card, const referee::Side& other) {
  FoughtCard fought{.cardId = card.listing,
                    .seal = card.seal,
                    .bonusDice = card.bonusDice,
                    .round = card.round,
                    .damageTaken = card.damageTaken,
                    .damageDealt = card.damageDealt,
                    .healing = card.healing};
  for (const referee::Card& foe : other.deck)
    if (card.round && foe.round == card.round) fought.foeCardId = foe.listing;
  return fought;
}

static Outcome OutcomeOf(referee::Result result) {
  using referee::Result;
  return result == Result::Win ? Outcome::Win : result == Result::Loss ? Outcome::Loss : Outcome::Draw;
}

// At once, even when the players are told only after a playback: who has left may be searching again by then.
void Table::Settle() {
  _finished = {_terms.mode, _terms.challengeId, _startedAt, _match.leaver ? "time_out" : ""};
  for (size_t side : {0, 1}) {
    MatchSide& own = _finished->sides[side];
    own.playerId = _seats[side].player;
    own.isComputer = !_seats[side].guest;
    own.name = _seats[side].name;
    own.outcome = OutcomeOf(_match.ResultOf(side));
    own.hasLeft = _match.leaver == side;
    own.score = _match.sides[side].score;
    for (auto& card : _match.sides[side].deck) own.deck.push_back(AsFought(card, _match.sides[1 - side]));
  }
  EndMatch(_world, *_finished);
}

void Table::AddToResult(ValueTable& record, size_t side) const {
  const MatchSide &own = _finished->sides[side], &other = _finished->sides[1 - side];
  auto avatar = [&](const MatchSide& of) {
    const ValueTable* player = _world.players.OfId(of.playerId);
    return player ? (*player)["avatar"] : Value("");
  };
  ValueTable keys{{"gains", own.gains},
                  {"isSurvival", _terms.mode == RQ_RP::MODE_SURVIVAL},
                  {"isDefi", _terms.mode == RQ_RP::MODE_DEFI},
                  {"isTrainingIA", _terms.IsTraining()},
                  {"userDbID", own.playerId},
                  {"pseudoUser", own.name},
                  {"userAvatar", avatar(own)},
                  {"oppDbID", other.playerId},
                  {"pseudoOpp", other.name},
                  {"oppAvatar", avatar(other)}};
  for (auto& [key, value] : keys) record.Set(key, value);
  for (auto& [key, value] : own.result) record.Set(key, value);
}

}  // namespace server
