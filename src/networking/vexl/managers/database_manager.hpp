#pragma once
#include "networking/vexl/managers/i_remote_object.hpp"

namespace VEXL {

// Runs named procedures of the server's database.
class DatabaseManager {
 public:
  static DatabaseManager& Instance();
  void Call(const std::string& procedureName, const engine::Value& bindType, engine::ValueList bindparam,
            const std::string& resultClass, RemoteCallback callback);
  template <class... Parameters>
  void Call(const std::string& procedureName, const engine::Value& bindType, const std::string& resultClass,
            RemoteCallback callback, const Parameters&... bindparam) {
    Call(procedureName, bindType, {engine::Value(bindparam)...}, resultClass, std::move(callback));
  }
};

struct DataManager {};  // nothing is asked of it yet

}  // namespace VEXL
