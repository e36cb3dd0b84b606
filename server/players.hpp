#pragma once
#include <map>
#include <string>

#include "engine/base/value.hpp"

namespace server {

// Everybody who ever played here. A player is a table: each feature keeps in it what it needs, under names of
// its own, and all of it can lie in one file.
class Players {
 public:
  explicit Players(std::string file);  // empty: in memory only

  engine::ValueTable& Add(engine::ValueTable player);                   // gets an "id"
  engine::ValueTable* Find(const char* key, const std::string& value);  // null when there is none
  // Why a player, or somebody new, can't have that name, as a text key; null when he can.
  const char* RefusalOfNickname(const std::string& nickname, const engine::ValueTable* player = nullptr);
  engine::ValueTable* OfId(int32_t id);
  engine::ValueTable* OfSession(const std::string& session);  // null when it is lost
  std::string Open(const engine::ValueTable& player);         // a new session
  void Lose(const std::string& session) { _sessions.erase(session); }
  void LoseAll() { _sessions.clear(); }
  size_t Count() const { return _players.Size(); }
  const engine::ValueList& All() const { return _players.AsList(); }
  void Save() const;

 private:
  engine::Value _players = engine::Value::List();
  std::map<std::string, int> _sessions;  // to places in the list
  std::string _file;
};

}  // namespace server
