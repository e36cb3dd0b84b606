#include "engine/base/number_text.hpp"

#include <charconv>
#include <cmath>

namespace engine {

template <class Number>
static std::optional<Number> Parse(std::string_view text) {
  while (!text.empty() && std::isspace((unsigned char)text.front())) text.remove_prefix(1);
  while (!text.empty() && std::isspace((unsigned char)text.back())) text.remove_suffix(1);
  if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
  Number number{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) return {};
  return number;
}

std::optional<int32_t> ParseInt(std::string_view text) {
  return Parse<int32_t>(text);
}
std::optional<int64_t> ParseLong(std::string_view text) {
  return Parse<int64_t>(text);
}
std::optional<double> ParseDouble(std::string_view text) {
  return Parse<double>(text);
}

template <class Number>
static std::string Shortest(Number number) {
  if (std::isnan(number)) return "NaN";
  if (std::isinf(number)) return number < 0 ? "-Infinity" : "Infinity";
  if (number == 0) return "0";
  char text[64];
  bool plain = std::abs(number) >= Number(1e-5) && std::abs(number) < Number(1e15);
  auto [end, error] = std::to_chars(text, text + sizeof text, number,
                                    plain ? std::chars_format::fixed : std::chars_format::scientific);
  return std::string(text, end);
}

std::string NumberText(double number) {
  return Shortest(number);
}
std::string NumberText(float number) {
  return Shortest(number);
}

std::string TextForm(const Value& value) {
  switch (value.GetKind()) {
    case Value::Kind::Bool:
      return value.AsBool() ? "True" : "False";
    case Value::Kind::Int:
    case Value::Kind::Long:
      return std::to_string(value.AsLong());
    case Value::Kind::Float:
      return NumberText(value.AsFloat());
    case Value::Kind::Double:
      return NumberText(value.AsDouble());
    case Value::Kind::Text:
      return value.AsText();
    case Value::Kind::Date:
      return value.AsDate().Format("%m/%d/%Y %H:%M:%S");
    default:
      return {};
  }
}

}  // namespace engine
