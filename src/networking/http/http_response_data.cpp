#include "networking/http/http_response_data.hpp"

#include "engine/base/number_text.hpp"

namespace AshvarKradel::Networking::Http {

using engine::Value;

std::string HttpResponseDataBase::ReadString(const Value& value) {
  if (auto* text = value.Text()) return *text;
  return value.IsNumber() ? std::to_string(ReadInt(value)) : "";
}

int32_t HttpResponseDataBase::ReadInt(const Value& value) {
  if (auto* text = value.Text()) return engine::RequireInt(*text);
  if (value.GetKind() == Value::Kind::Long) return int32_t(value.AsLong());
  auto number = value.Number();
  return number ? engine::CutToInt(*number) : -1;
}

int64_t HttpResponseDataBase::ReadLong(const Value& value) {
  if (auto* text = value.Text()) return engine::RequireLong(*text);
  if (value.GetKind() == Value::Kind::Long) return value.AsLong();
  auto number = value.Number();
  return number ? engine::CutToLong(*number) : -1;
}

bool HttpResponseDataBase::ReadBool(const Value& value) {
  if (value.IsBool()) return value.AsBool();
  if (auto* text = value.Text()) return engine::ParseSwitch(*text).value_or(false);
  if (value.GetKind() == Value::Kind::Long) return false;  // flags never come that wide
  return value.Number().value_or(0) > 0;
}

std::vector<int32_t> HttpResponseDataBase::ReadIntArray(const Value& value) {
  std::vector<int32_t> numbers;
  for (size_t i = 0; i < value.Size() && value.IsList(); ++i) numbers.push_back(ReadInt(value[i]));
  return numbers;
}

}  // namespace AshvarKradel::Networking::Http
