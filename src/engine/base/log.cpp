#include "engine/base/log.hpp"

#include <algorithm>
#include <cstdio>
#include <exception>
#include <map>
#include <mutex>
#include <utility>
#include <vector>

#include "engine/base/caught_exceptions.hpp"
#include "engine/base/log_printing.hpp"

namespace engine {

namespace {
struct LogState {
  std::mutex mutex;
  std::vector<std::string> secrets;  // the longest first, so that none is left over within another
  std::map<int, LogListener> listeners;
  int lastListener = 0;
  bool print = true;
  LogLevel lowestPrinted = LogLevel::Info;
  std::vector<std::vector<std::string>*> caught;  // the lines of each CaughtExceptions
};
}  // namespace

static LogState& State() {
  static LogState state;
  return state;
}

static void Mask(std::string& text, const std::string& secret) {
  for (size_t at = 0; (at = text.find(secret, at)) != std::string::npos; at += 3)
    text.replace(at, secret.size(), "***");
}

static void WriteLine(LogLevel level, std::string text, bool isOfException) {
  LogState& state = State();
  std::map<int, LogListener> listeners;
  bool print;
  {
    std::lock_guard lock(state.mutex);
    for (const std::string& secret : state.secrets) Mask(text, secret);
    listeners = state.listeners;
    print = state.print && level >= state.lowestPrinted;
    if (isOfException)
      for (auto* lines : state.caught) lines->push_back(text);
  }
  static constexpr const char* kNames[] = {"", "warning: ", "ERROR: "};
  if (print) std::fprintf(stderr, "%s%s\n", kNames[int(level)], text.c_str());
  for (auto& [number, listener] : listeners) listener(level, text);
}

void Log(LogLevel level, std::string text) {
  WriteLine(level, std::move(text), false);
}

void HideInLog(const std::string& secret) {
  if (secret.size() < 4) return;  // would tear ordinary lines apart
  LogState& state = State();
  std::lock_guard lock(state.mutex);
  auto& secrets = state.secrets;
  if (std::find(secrets.begin(), secrets.end(), secret) != secrets.end()) return;
  auto longer = [&](const std::string& other) { return other.size() >= secret.size(); };
  secrets.insert(std::find_if_not(secrets.begin(), secrets.end(), longer), secret);
}

int AddLogListener(LogListener listener) {
  LogState& state = State();
  std::lock_guard lock(state.mutex);
  state.listeners[++state.lastListener] = std::move(listener);
  return state.lastListener;
}

void RemoveLogListener(int number) {
  LogState& state = State();
  std::lock_guard lock(state.mutex);
  state.listeners.erase(number);
}

void PrintLog(bool print) {
  LogState& state = State();
  std::lock_guard lock(state.mutex);
  state.print = print;
}

void PrintLogFrom(LogLevel lowest) {
  LogState& state = State();
  std::lock_guard lock(state.mutex);
  state.lowestPrinted = lowest;
}

// ---- exceptions

static std::string WithCurrentException(std::string_view where) {
  std::string text(where);
  try {
    throw;
  } catch (const std::exception& exception) {
    text += std::string(": ") + exception.what();
  } catch (...) {
    text += ": unknown exception";
  }
  return text;
}

void LogCurrentException(std::string_view where) {
  WriteLine(LogLevel::Error, WithCurrentException(where), true);
}

void LogUnreadable(std::string_view what) {
  LogError(WithCurrentException(what));
}

CaughtExceptions::CaughtExceptions() {
  std::lock_guard lock(State().mutex);
  State().caught.push_back(&_lines);
}

CaughtExceptions::~CaughtExceptions() {
  std::lock_guard lock(State().mutex);
  std::erase(State().caught, &_lines);
}

std::vector<std::string> CaughtExceptions::Take() {
  std::lock_guard lock(State().mutex);
  return std::exchange(_lines, {});
}

// ---- names

std::string DottedTypeName(std::string_view pretty) {
  size_t from = pretty.find("T = ") + 4;
  std::string_view type = pretty.substr(from, pretty.find_first_of(";]", from) - from);
  std::string name;
  for (size_t i = 0; i < type.size(); ++i) {
    if (type.substr(i, 2) == "::") {
      if (!name.empty() && name.back() == '_') name.pop_back();  // a name that is a keyword here ends in _
      name += '.';
      ++i;
    } else {
      name += type[i];
    }
  }
  return name;
}

}  // namespace engine
