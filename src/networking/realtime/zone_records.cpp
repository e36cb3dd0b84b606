#include "networking/realtime/zone_records.hpp"

namespace AshvarKradel::Networking::Smartfox {

using engine::Value;

User User::Read(const Value& record) {
  User user{record["id"].AsInt(), record["name"].AsText(), {}};
  Merge(user.Variables, record["variables"]);
  return user;
}

Room Room::Read(const Value& record) {
  Room room{record["id"].AsInt(), record["name"].AsText(), {}};
  for (size_t i = 0; i < record["users"].Size(); ++i) room.Users.push_back(User::Read(record["users"][i]));
  return room;
}

User* Room::Find(int userId) {
  auto found = std::find_if(Users.begin(), Users.end(), [&](const User& user) { return user.Id == userId; });
  return found == Users.end() ? nullptr : &*found;
}

Buddy Buddy::Read(const Value& record) {
  return {record["id"].AsInt(), record["name"].AsText(), record["online"] == Value(true)};
}

void Merge(engine::ValueTable& variables, const Value& changed) {
  if (!changed.IsTable()) return;
  for (auto& [name, value] : changed.AsTable()) variables.Set(name, value);
}

}  // namespace AshvarKradel::Networking::Smartfox
