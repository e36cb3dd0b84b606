#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/base/value.hpp"

// Who and what is on a real-time server.
namespace AshvarKradel::Networking::Smartfox {

struct User {
  int Id = 0;
  std::string Name;
  engine::ValueTable Variables;
  static User Read(const engine::Value& record);
};

struct Room {
  int Id = 0;
  std::string Name;
  std::vector<User> Users;
  User* Find(int userId);  // null when not here
  static Room Read(const engine::Value& record);
};

struct Buddy {
  int Id = 0;
  std::string Name;
  bool IsOnline = false;
  static Buddy Read(const engine::Value& record);
};

// Each name takes its new value; the others stay.
void Merge(engine::ValueTable& variables, const engine::Value& changed);

}  // namespace AshvarKradel::Networking::Smartfox
