#pragma once
#include <deque>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <typeindex>

#include "engine/base/value.hpp"
#include "server/world/clock.hpp"
#include "server/world/players.hpp"

namespace server {

using engine::Value;
using engine::ValueList;
using engine::ValueTable;

class FightServer;
class SocialServer;

// What all servers here know: the game's data, its players, its time. One call or timer at a time works on
// it, and it is saved after each.
struct World {
  World(const std::string& folder, std::string file);  // no file: all is forgotten at the end

  std::mutex mutex;
  Value data =
      Value::Table();  // of each data.json, where a name may be a key of the texts; no call changes it
  Value texts = Value::Table();  // of each texts.json: from a key to its text in each language
  Players players;
  Clock clock;
  FightServer* fight = nullptr;  // both are there while features run
  SocialServer* social = nullptr;
  std::string url;   // of this server
  Value startState;  // of new players, when they shall not begin like everybody
  int32_t minimumClientVersion = 0;
  int64_t maintenanceEnds = 0;  // in Unix seconds; announced while it isn't 0
  std::deque<std::string> latestCalls;

  int64_t Now() const { return int64_t(clock.Now()); }  // in Unix seconds
  // Whether what lasts so long and ends then still runs. A later end was noted on a clock that was ahead.
  bool Runs(int64_t end, int64_t seconds) const { return Now() < end && end <= Now() + seconds; }
  // Timers end with the server: what must outlast it is worked out from a stored time.
  Timer After(double seconds, std::function<void()> work) { return clock.After(seconds, std::move(work)); }
  void Cancel(Timer timer) { clock.Cancel(timer); }
  void PutClockForward(double seconds);  // and it stays ahead in later runs

  // What is nobody's own, under a name of its feature: saved, and empty at first.
  ValueTable& Stored(const char* name);
  // The one T of this world, made at first use and never saved.
  template <class T>
  T& Memory() {
    std::shared_ptr<void>& one = _memory[typeid(T)];
    if (!one) one = std::make_shared<T>();
    return *static_cast<T*>(one.get());
  }
  void Save();
  bool IsSaved() const { return !_file.empty(); }

  ValueTable* Caller(const std::string& session);  // null when it is lost; else the player counts as online
  bool IsOnline(const ValueTable& player) const;

  // In that language, in English where there is no other, else the key.
  std::string Text(const std::string& key, const std::string& language) const;
  void Note(std::string call);

 private:
  void Load();

  std::string _file, _written;
  bool _couldSave = true;  // a full disk is told once, not at each call
  ValueTable _stored;
  std::map<std::type_index, std::shared_ptr<void>> _memory;
  std::map<int32_t, int64_t> _lastCalls;  // when, by the player
};

}  // namespace server
