#include "engine/base/number_text.hpp"

#include <charconv>
#include <cmath>
#include <limits>
#include <stdexcept>

namespace engine {

static std::string_view WithoutBlanksAround(std::string_view text) {
  while (!text.empty() && std::isspace((unsigned char)text.front())) text.remove_prefix(1);
  while (!text.empty() && std::isspace((unsigned char)text.back())) text.remove_suffix(1);
  return text;
}

template <class Number>
static std::optional<Number> Parse(std::string_view text) {
  text = WithoutBlanksAround(text);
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
std::optional<bool> ParseBool(std::string_view text) {
  text = WithoutBlanksAround(text);
  auto is = [&](std::string_view word) {
    return std::equal(text.begin(), text.end(), word.begin(), word.end(),
                      [](char a, char b) { return std::tolower((unsigned char)a) == b; });
  };
  if (is("true")) return true;
  if (is("false")) return false;
  return {};
}

template <class T>
static T Require(std::optional<T> parsed, const char* wanted, std::string_view text) {
  if (!parsed)
    throw std::runtime_error("expected " + std::string(wanted) + ", got \"" + std::string(text) + "\"");
  return *parsed;
}

int32_t RequireInt(std::string_view text) {
  return Require(ParseInt(text), "a whole number", text);
}
int64_t RequireLong(std::string_view text) {
  return Require(ParseLong(text), "a whole number", text);
}
double RequireDouble(std::string_view text) {
  return Require(ParseDouble(text), "a number", text);
}
bool RequireBool(std::string_view text) {
  return Require(ParseBool(text), "true or false", text);
}

std::optional<bool> ParseSwitch(std::string_view text) {
  if (auto word = ParseBool(text)) return word;
  auto number = ParseDouble(text);
  return number ? std::optional(*number > 0) : std::nullopt;
}

template <class Whole>
static Whole Cut(double number) {
  if (std::isnan(number)) return 0;
  if (number <= double(std::numeric_limits<Whole>::min())) return std::numeric_limits<Whole>::min();
  if (number >= double(std::numeric_limits<Whole>::max())) return std::numeric_limits<Whole>::max();
  return Whole(number);
}

int32_t CutToInt(double number) {
  return Cut<int32_t>(number);
}
int64_t CutToLong(double number) {
  return Cut<int64_t>(number);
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

static std::string Rounded(double number, int digits) {
  if (!std::isfinite(number) || number == 0) return NumberText(number);
  char text[64];
  char* end = std::to_chars(text, text + sizeof text, number, std::chars_format::general, digits).ptr;
  std::replace(text, end, 'e', 'E');
  return std::string(text, end);
}

std::string TextForm(const Value& value) {
  switch (value.GetKind()) {
    case Value::Kind::Bool:
      return value.AsBool() ? "True" : "False";
    case Value::Kind::Int:
    case Value::Kind::Long:
      return std::to_string(value.AsLong());
    case Value::Kind::Float:
      return Rounded(value.AsFloat(), 7);
    case Value::Kind::Double:
      return Rounded(value.AsDouble(), 15);
    case Value::Kind::Text:
      return value.AsText();
    case Value::Kind::Date:
      return value.AsDate().Format("%m/%d/%Y %H:%M:%S");
    default:
      return {};
  }
}

}  // namespace engine
