/*
 * Keeps all players in one list, reads it from a file at the start and writes it back whole on
 * Save. Features change the tables in place through the pointers and references handed out here,
 * so nothing reaches the file until Save is called. Sessions live in memory only and end with the
 * process.
 */
#include "server/players.hpp"

#include "engine/base/json.hpp"
#include "engine/base/secure_random.hpp"
#include "engine/base/unicode.hpp"
#include "engine/storage/files.hpp"

namespace server {

using engine::Value;
using engine::ValueTable;

Players::Players(std::string file) : _file(std::move(file)) {
  if (_file.empty()) return;
  auto text = engine::files::Read(_file);
  // No file yet is a normal first start with an empty list.
  if (!text) return;
  auto saved = engine::ParseJson(*text, engine::JsonNumbers::Exact);
  if (saved && saved->IsList())
    _players = *saved;
  else
    engine::files::Replace(_file + ".damaged", *text, true);  // the next call would write over it
}

ValueTable& Players::Add(ValueTable player) {
  // An id is 1000 plus the place in the list: 1000, 1001 and so on. Open and OfSession rely on
  // this, so players must never be removed or reordered.
  player.Set("id", int32_t(1000 + Count()));
  _players.AsList().push_back(std::move(player));
  return _players.AsList().back().AsTable();
}

ValueTable* Players::Find(const char* key, const std::string& value) {
  // An empty value finds nobody, even if some players have that field empty.
  for (Value& player : _players.AsList())
    if (!value.empty() && player[key] == Value(value)) return &player.AsTable();
  return nullptr;
}

const char* Players::RefusalOfNickname(const std::string& nickname, const ValueTable* player) {
  constexpr int kShortest = 2, kLongest = 20;
  int letters = engine::CountLetters(nickname);
  if (letters < kShortest) return "_REGISTER_NICKNAME_SHORT";
  if (letters > kLongest) return "_REGISTER_NICKNAME_LONG";
  const ValueTable* holder = Find("pseudo", nickname);
  // A player may keep the name he already has.
  return holder && holder != player ? "_REGISTER_NICKNAME_TAKEN" : nullptr;
}

ValueTable* Players::OfId(int32_t id) {
  for (Value& player : _players.AsList())
    if (player["id"] == Value(id)) return &player.AsTable();
  return nullptr;
}

ValueTable* Players::OfSession(const std::string& session) {
  auto found = _sessions.find(session);
  return found == _sessions.end() ? nullptr : &_players[size_t(found->second)].AsTable();
}

std::string Players::Open(const ValueTable& player) {
  std::string session = engine::NewGuid();
  // The place, not the id: player 1003 is stored as 3.
  _sessions[session] = player["id"].AsInt() - 1000;
  return session;
}

void Players::Save() const {
  if (!_file.empty()) engine::files::Replace(_file, engine::WriteJson(_players), true);
}

}  // namespace server
