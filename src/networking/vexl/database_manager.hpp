#pragma once
#include "networking/vexl/i_remote_object.hpp"

namespace VEXL {

// Runs a named procedure of the server's database.
struct DatabaseManager {
  static void Call(const std::string& procedureName, const engine::Value& bindType,
                   engine::ValueList bindparam, const std::string& resultClass, RemoteCallback callback);
};

}  // namespace VEXL
