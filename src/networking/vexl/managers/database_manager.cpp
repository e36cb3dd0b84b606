#include "networking/vexl/managers/database_manager.hpp"

#include "networking/vexl/gateway/gateway.hpp"
#include "networking/vexl/kinds/typed_collections.hpp"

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
