#include "networking/vexl/database_manager.hpp"

#include "networking/vexl/gateway.hpp"
#include "networking/vexl/typed_collections.hpp"

namespace VEXL {

DatabaseManager& DatabaseManager::Instance() {
  static DatabaseManager instance;
  return instance;
}

void DatabaseManager::Call(const std::string& procedureName, const engine::Value& bindType,
                           engine::ValueList bindparam, const std::string& resultClass,
                           RemoteCallback callback) {
  bindparam.insert(bindparam.begin(), bindType);
  std::shared_ptr<engine::ValueObject> parameters =
      std::make_shared<TypedArray>("object", std::move(bindparam));
  Gateway::GetSender().Call(
      "DatabaseManager", "Call",
      engine::Value::Table({{"sql", procedureName}, {"bindparam", parameters}, {"resultclass", resultClass}}),
      std::move(callback));
}

}  // namespace VEXL
