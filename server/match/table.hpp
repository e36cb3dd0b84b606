#pragma once
#include <memory>

#include "server/match/decks.hpp"
#include "server/match/referee/computer.hpp"
#include "server/world/finished_match.hpp"

namespace server {

// Who plays one side.
struct Seat {
  int guest = 0;       // 0: the computer
  int32_t player = 0;  // 0: for nobody
  std::string name;
  Deck deck;
  bool isEasy = false;  // of the computer
  referee::Dice dealt;
  bool isTaught = false;  // the tutorial leads the player through this match
};

struct Terms {
  std::string mode;
  int32_t challengeId = 0;
  std::optional<size_t> firstAttacker;  // none: chance decides
  bool areCardsTimed = true, areDiceTimed = true;
  double reflection = 1.5;  // the seconds that the computer takes for a card

  bool IsTraining() const { return mode.starts_with("training"); }
};

// One match, between the referee and the world: it carries the messages, keeps the alarm, lets the computer
// move, and has the end written down. It lasts as long as somebody holds it.
class Table : public std::enable_shared_from_this<Table> {
 public:
  Table(World& world, std::array<Seat, 2> seats, Terms terms, referee::Chance chance);
  void Apply(const referee::Command& command);
  void RelayEmote(size_t side, int64_t emote);

  const referee::Match& State() const { return _match; }
  const Seat& SeatAt(size_t side) const { return _seats[side]; }

 private:
  ValueTable Announcement(size_t side) const;
  void Send(const referee::Message& message);
  void SetAlarm(double seconds);
  void LetComputerMove();
  Timer ApplyAfter(double seconds, referee::Command command);
  void Settle();
  void AddToResult(ValueTable& record, size_t side) const;

  World& _world;
  std::array<Seat, 2> _seats;
  Terms _terms;
  referee::Match _match;
  referee::Computer _computer;
  int64_t _startedAt;
  Timer _alarm = 0, _move = 0;
  std::optional<FinishedMatch> _finished;
};

}  // namespace server
