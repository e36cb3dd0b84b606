#include "server/players.hpp"

#include "engine/base/json.hpp"
#include "engine/base/secure_random.hpp"
#include "engine/storage/files.hpp"

namespace server {

using engine::Value;
using engine::ValueTable;

Players::Players(std::string file) : _file(std::move(file)) {
  if (_file.empty()) return;
  auto saved = engine::ParseJson(engine::files::Read(_file).value_or(""), engine::JsonNumbers::Exact);
  if (saved && saved->IsList()) _players = *saved;
}

ValueTable& Players::Add(ValueTable player) {
  player.Set("id", int32_t(1000 + Count()));
  _players.AsList().push_back(std::move(player));
  return _players.AsList().back().AsTable();
}

ValueTable* Players::Find(const char* key, const std::string& value) {
  for (Value& player : _players.AsList())
    if (!value.empty() && player[key] == Value(value)) return &player.AsTable();
  return nullptr;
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
  _sessions[session] = player["id"].AsInt() - 1000;
  return session;
}

void Players::Save() const {
  if (!_file.empty()) engine::files::Replace(_file, engine::WriteJson(_players), true);
}

}  // namespace server
