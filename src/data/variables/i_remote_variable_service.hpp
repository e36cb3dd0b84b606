#pragma once
#include <optional>
#include <string>

#include "engine/base/value.hpp"
#include "engine/routine/event.hpp"
#include "networking/operation/operation.hpp"

namespace AshvarKradel::Data {

struct IRetrieveRemoteVariablesOperation : operation::IOperation {
  virtual const engine::ValueTable& RemoteVariables() const = 0;
};

// Servers write a setting as a number or as text; nothing where it can't be read as a T.
template <class T>
std::optional<T> ConvertVariable(const engine::Value& value) = delete;
template <>
std::optional<int32_t> ConvertVariable(const engine::Value& value);
template <>
std::optional<int64_t> ConvertVariable(const engine::Value& value);
template <>
std::optional<float> ConvertVariable(const engine::Value& value);
template <>
std::optional<bool> ConvertVariable(const engine::Value& value);
template <>
std::optional<std::string> ConvertVariable(const engine::Value& value);
template <>
std::optional<engine::ValueList> ConvertVariable(const engine::Value& value);

// Settings that the server names: prices, limits, periods, switches.
struct IRemoteVariableService {
  virtual ~IRemoteVariableService() = default;
  virtual engine::Event<>& OnVariablesReloaded() = 0;
  virtual const engine::ValueTable& Variables() const = 0;
  virtual std::shared_ptr<IRetrieveRemoteVariablesOperation> Refresh() = 0;  // null while one runs

  template <class T>
  std::optional<T> TryGet(std::string_view key) const {
    return ConvertVariable<T>(Variables()[key]);
  }
  template <class T>
  T Get(std::string_view key, T defaultValue) const {
    return TryGet<T>(key).value_or(std::move(defaultValue));
  }
  // As it came, also when that is none.
  engine::Value Get(std::string_view key, engine::Value defaultValue) const {
    const engine::Value* value = Variables().Find(key);
    return value ? *value : defaultValue;
  }
};

}  // namespace AshvarKradel::Data
