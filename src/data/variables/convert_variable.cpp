#include "data/variables/i_remote_variable_service.hpp"
#include "engine/base/number_text.hpp"

namespace AshvarKradel::Data {

using engine::Value;

template <>
std::optional<int32_t> ConvertVariable(const Value& value) {
  if (auto* text = value.Text()) return engine::ParseInt(*text);
  if (value.GetKind() == Value::Kind::Long) return int32_t(value.AsLong());
  auto number = value.Number();
  return number ? std::optional(engine::CutToInt(*number)) : std::nullopt;
}

template <>
std::optional<int64_t> ConvertVariable(const Value& value) {
  if (auto* text = value.Text()) return engine::ParseLong(*text);
  if (value.GetKind() == Value::Kind::Long) return value.AsLong();
  auto number = value.Number();
  return number ? std::optional(engine::CutToLong(*number)) : std::nullopt;
}

template <>
std::optional<float> ConvertVariable(const Value& value) {
  auto number = value.Text() ? engine::ParseDouble(*value.Text()) : value.Number();
  return number ? std::optional(float(*number)) : std::nullopt;
}

template <>
std::optional<bool> ConvertVariable(const Value& value) {
  if (value.IsBool()) return value.AsBool();
  if (auto* text = value.Text()) return engine::ParseSwitch(*text);
  auto number = value.Number();
  return number ? std::optional(*number > 0) : std::nullopt;
}

template <>
std::optional<std::string> ConvertVariable(const Value& value) {
  if (value.IsNone()) return {};
  return engine::TextForm(value);
}

template <>
std::optional<engine::ValueList> ConvertVariable(const Value& value) {
  return value.IsList() ? std::optional(value.AsList()) : std::nullopt;
}

}  // namespace AshvarKradel::Data
