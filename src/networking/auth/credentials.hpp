#pragma once
#include <string>

namespace zolvek::controller {

// What a new player enters to register.
struct Credentials {
  std::string Nickname, Password, Mail;
};

}  // namespace zolvek::controller
