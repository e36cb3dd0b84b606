/*
 * Registers a listener for as long as the object lives and gathers what it hears in one list, each
 * line with a prefix for its level. A mutex guards the list, and the queries search a copy of it,
 * so a line that is logged meanwhile doesn't disturb them.
 */
#pragma once
#include <mutex>
#include <string>
#include <vector>

#include "engine/base/log.hpp"

// Keeps the log lines written while it lives, and keeps them off the screen.
class LogRecorder {
 public:
  LogRecorder()
      : _number(engine::AddLogListener([this](engine::LogLevel level, const std::string& text) {
          std::lock_guard lock(_mutex);
          _lines.push_back((level == engine::LogLevel::Info      ? ""
                            : level == engine::LogLevel::Warning ? "W "
                                                                 : "E ") +
                           text);
        })) {
    engine::PrintLog(false);
  }
  ~LogRecorder() {
    engine::RemoveLogListener(_number);
    engine::PrintLog(true);
  }
  std::vector<std::string> Lines() const {
    std::lock_guard lock(_mutex);
    return _lines;
  }
  bool Has(const std::string& part) const { return Count(part) > 0; }
  int Count(const std::string& part) const {
    int count = 0;
    // Counts lines, not places: a line that holds the part twice adds 1.
    for (const std::string& line : Lines()) count += line.find(part) != std::string::npos;
    return count;
  }
  std::vector<std::string> Errors() const {
    std::vector<std::string> errors = Lines();
    std::erase_if(errors, [](const std::string& line) { return !line.starts_with("E "); });
    return errors;
  }
  void Clear() {
    std::lock_guard lock(_mutex);
    _lines.clear();
  }

 private:
  mutable std::mutex _mutex;
  std::vector<std::string> _lines;
  // Declared last, so that the mutex and the list exist before the initializer registers the
  // listener that uses them.
  int _number;
};
