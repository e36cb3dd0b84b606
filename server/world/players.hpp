#pragma once
#include <map>
#include <string>

#include "engine/base/value.hpp"

namespace server {

// Everybody who ever played here. A player is a table: each feature keeps in it what it needs, under names of
// its own, and all of it can lie in one file.
class Players {
 public:
  explicit Players(engine::ValueList all = {}) : _players(std::move(all)) {}

  engine::ValueTable& Add(engine::ValueTable player);                   // gets an "id", unless there is one
  engine::ValueTable* Find(const char* key, const std::string& value);  // null when there is none
  // Why a player, or somebody new, can't have that name, as a text key; null when they can.
  const char* RefusalOfNickname(const std::string& nickname, const engine::ValueTable* player = nullptr);
  engine::ValueTable* OfId(int32_t id);
  engine::ValueTable* OfSession(const std::string& session);  // null when it is lost
  std::string Open(const engine::ValueTable& player);         // a new session
  void Lose(const std::string& session) { _sessions.erase(session); }
  void LoseAll() { _sessions.clear(); }
  size_t Count() const;  // without the residents
  const engine::ValueList& All() const { return _players; }

 private:
  engine::ValueList _players;
  std::map<std::string, int32_t> _sessions;  // to ids
};

inline int32_t IdOf(const engine::ValueTable& player) {
  return player["id"].AsInt();
}
int VisibleLetters(std::string_view name);  // none when a line break or the like is in it
// As people take them: whatever the case, and with the space that phones put after a word.
bool IsSameName(std::string_view one, std::string_view other);
std::string NameOf(const engine::ValueTable& player);  // a lent one, until the player chooses one
int32_t LevelOf(const engine::ValueTable& player);

// Residents are made up, so that nobody is alone here. The server answers for them, after a moment.
bool IsResident(const engine::ValueTable& player);
double ResidentDelay(const engine::ValueTable& resident);  // 2 to 5 seconds

}  // namespace server
