#include "engine/base/log.hpp"

#include <algorithm>
#include <cstdio>
#include <exception>
#include <map>
#include <mutex>
#include <vector>

namespace engine {

namespace {
struct LogState {
  std::mutex mutex;
  std::vector<std::string> secrets;  // the longest first, so that none is left over within another
  std::map<int, LogListener> listeners;
  int lastListener = 0;
  bool print = true;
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

void Log(LogLevel level, std::string text) {
  LogState& state = State();
  std::map<int, LogListener> listeners;
  bool print;
  {
    std::lock_guard lock(state.mutex);
    for (const std::string& secret : state.secrets) Mask(text, secret);
    listeners = state.listeners;
    print = state.print;
  }
  static constexpr const char* kNames[] = {"", "warning: ", "ERROR: "};
  if (print) std::fprintf(stderr, "%s%s\n", kNames[int(level)], text.c_str());
  for (auto& [number, listener] : listeners) listener(level, text);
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

void LogCurrentException(std::string_view where) {
  std::string text(where);
  try {
    throw;
  } catch (const std::exception& exception) {
    text += std::string(": ") + exception.what();
  } catch (...) {
    text += ": unknown exception";
  }
  LogError(std::move(text));
}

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
