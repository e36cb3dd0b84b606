#include "server/world/tables.hpp"

#include <stdexcept>

#include "engine/base/date.hpp"
#include "server/web/json_gateway.hpp"

namespace server {

int32_t Setting(const World& world, const char* name) {
  return world.data["defines"][name].AsInt();
}

int32_t CountOf(const Value& number, int32_t otherwise) {
  return int32_t(number.Number().value_or(otherwise));
}

int32_t CountUp(ValueTable& table, const std::string& key, int32_t by) {
  int32_t count = CountOf(table[key]) + by;
  table.Set(key, count);
  return count;
}

ValueTable& TableIn(ValueTable& table, const std::string& key) {
  if (!table[key].IsTable()) table.Set(key, Value::Table());
  return table[key].AsTable();
}

const Value& FindWithId(const Value& list, const Value& id) {
  for (const Value& one : list.AsList())
    if (one["id"] == id) return one;
  return Value::None();
}

ValueTable& WithId(const Value& list, int32_t id) {
  const Value& found = FindWithId(list, id);
  if (found.IsNone()) throw std::invalid_argument("there is nothing with the id " + std::to_string(id));
  return found.AsTable();
}

std::string DateText(int64_t time) {
  return engine::DateTime::FromUnixSeconds(double(time)).Format("%Y-%m-%d %H:%M:%S");
}

ValueTable WithBalances(const ValueTable& player) {
  return Success({{"cash", player["cash"]}, {"coins", player["coins"]}});
}

ValueTable PlainRefusal(const char* textKey) {
  return {{"success", false}, {"error", textKey}};
}

}  // namespace server
