#pragma once
#include <limits>
#include <string>

#include "server/match/referee/match.hpp"

// The rules of a match (docs/rules.md). No socket, no clock, and no chance but the match's own.
namespace server::referee {

struct Command {
  enum class Kind {
    Begin,
    PlayCard,
    KeepDice,
    Leave,
    Alarm,  // the one that the referee asked for
  };
  Kind kind = Kind::Begin;
  size_t side = 0;
  size_t card = 0;           // on that side's bench
  std::vector<bool> rolled;  // for each die; none of them makes the dice final
};

struct Message {
  size_t side = 0;
  std::string command;
  engine::Value data;    // a table, or a list of texts
  engine::Value result;  // the match's last record, when it is in the data: others may add to it
};

constexpr double kNever = std::numeric_limits<double>::infinity();

struct Ruling {
  Match match;
  std::vector<Message> messages;
  std::optional<double> alarm;  // in so many seconds, in place of the one before
};

// A command out of turn changes nothing.
Ruling Rule(Match match, const Command& command);

}  // namespace server::referee
