#pragma once
#include <string>
#include <vector>

#include "engine/base/log.hpp"

namespace engine {

// The engine ends a callback that throws and goes on, so a player may never notice. Whoever wants to know
// keeps one of these: it notes every such exception of every thread while it lives.
class CaughtExceptions {
 public:
  CaughtExceptions();
  ~CaughtExceptions();
  CaughtExceptions(const CaughtExceptions&) = delete;

  std::vector<std::string> Take();  // their log lines, since it was asked last

 private:
  std::vector<std::string> _lines;
};

void LogUnreadable(std::string_view what);  // with the current exception as the reason

// Guard, for reading what comes from outside. What that throws is the sender's fault and not ours: it is
// logged, but is none of the caught exceptions.
template <class F>
bool TryToRead(std::string_view what, F&& read) {
  try {
    read();
    return true;
  } catch (...) {
    LogUnreadable(what);
    return false;
  }
}

}  // namespace engine
