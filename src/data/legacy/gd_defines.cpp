/*
 * Reads typed settings from the one GDDefines table and puts them into texts. GetDefine looks up a
 * key and labels the value by its kind; the static getters reach it directly or through Find or
 * Need, and a getter that tests the kind throws through Refuse when it doesn't fit. replaceText
 * makes three passes over a text, each with its own pattern and function, and a later pass works
 * on what the earlier ones have put in.
 */
#include "data/legacy/gd_defines.hpp"

#include <functional>
#include <regex>
#include <stdexcept>

#include "engine/base/number_text.hpp"
#include "engine/format/json.hpp"
#include "extension/runtime/ext_string.hpp"

namespace ExtString = zolvek::extension::runtime::ExtString;
using engine::Value;
using Kind = engine::Value::Kind;
using GDDefine = GDDefines::GDDefine;

GDDefines& GDDefines::instance() {
  static GDDefines data;
  return data;
}

// The label is coarser than the kind: Int and Long are both "number", Float and Double both
// "float". A kind without a case, such as that of an empty value, gives an empty label.
static std::string TypeOf(const Value& value) {
  switch (value.GetKind()) {
    case Kind::Bool:
      return GDDefines::DEFINE_TYPE_BOOL;
    case Kind::Float:
    case Kind::Double:
      return GDDefines::DEFINE_TYPE_FLOAT;
    case Kind::Int:
    case Kind::Long:
      return GDDefines::DEFINE_TYPE_INTEGER;
    case Kind::Table:
      return GDDefines::DEFINE_TYPE_JSON_OBJECT;
    case Kind::List:
      return GDDefines::DEFINE_TYPE_JSON_ARRAY;
    case Kind::Text:
      return GDDefines::DEFINE_TYPE_STRING;
    default:
      return "";
  }
}

// The output is overwritten on a miss too, with an empty type and value, so nothing from an
// earlier lookup survives in it. Only the return value tells whether the key exists.
bool GDDefines::GetDefine(const std::string& defineKey, GDDefine& define) const {
  const Value* value = datas.Find(defineKey);
  define = value ? GDDefine{TypeOf(*value), *value} : GDDefine();
  return value != nullptr;
}

// ---- one setting

static GDDefine Find(const std::string& key) {
  GDDefine define;
  GDDefines::instance().GetDefine(key, define);
  return define;
}

// Throws for a missing key, where Find returns an empty define and leaves the decision to its
// caller.
static GDDefine Need(const std::string& key) {
  GDDefine define;
  if (!GDDefines::instance().GetDefine(key, define))
    throw std::runtime_error("Define not found : [" + key + "]");
  return define;
}

[[noreturn]] static void Refuse(const char* getter, const std::string& key, const GDDefine& define) {
  throw std::runtime_error(std::string("GDDefine : ") + getter + "() : Unsupported conversion, key=" + key +
                           " , define_type=" + define.type + " , define_value=" +
                           (define.value.IsNone() ? "null" : engine::TextForm(define.value)));
}

int32_t GDDefines::GetInt(const std::string& defineKey) {
  GDDefine define;
  if (!instance().GetDefine(defineKey, define))
    throw std::runtime_error("GDDefine : GetInt() : define not found, key=" + defineKey);
  // Float and Double pass by their label, but of the "number" kinds only Int does, so a Long is
  // refused. The test must stay ahead of the return, which dereferences Number() without checking
  // it.
  if (define.type != DEFINE_TYPE_FLOAT && define.value.GetKind() != Kind::Int)
    Refuse("GetInt", defineKey, define);
  return engine::CutToInt(*define.value.Number());
}

float GDDefines::GetFloat(const std::string& defineKey) {
  GDDefine define = Find(defineKey);
  // The most lenient getter: a number is taken first, then true or false as 1 or 0, then a text
  // that parses, such as "1.5". A missing key matches none of these and ends in Refuse.
  if (auto number = define.value.Number()) return float(*number);
  if (define.value.IsBool()) return define.value.AsBool() ? 1 : 0;
  auto parsed = define.value.Text() ? engine::ParseDouble(*define.value.Text()) : std::nullopt;
  if (!parsed) Refuse("GetFloat", defineKey, define);
  return float(*parsed);
}

std::string GDDefines::GetString(const std::string& defineKey) {
  GDDefine define = Need(defineKey);
  if (!define.value.IsText()) Refuse("GetString", defineKey, define);
  return define.value.AsText();
}

std::vector<int32_t> GDDefines::GetListFromString(const std::string& defineKey) {
  std::vector<int32_t> numbers;
  for (const std::string& part : ExtString::Split(Need(defineKey).value.AsText(), ","))
    numbers.push_back(engine::RequireInt(part));
  return numbers;
}

Value GDDefines::GetRawObject(const std::string& defineKey) {
  GDDefine define;
  // Only a missing key is refused, and the message then shows an empty type and "null". A setting
  // of whatever kind is returned as it is, so the caller has to test it.
  if (!instance().GetDefine(defineKey, define)) Refuse("GetRawObject", defineKey, define);
  return define.value;
}

Value GDDefines::GetHashtable(const std::string& defineKey) {
  GDDefine define = Need(defineKey);
  if (!define.value.IsTable()) Refuse("GetHashtable", defineKey, define);
  return define.value;
}

Value GDDefines::GetArray(const std::string& defineKey) {
  GDDefine define = Need(defineKey);
  if (!define.value.IsList()) Refuse("GetArray", defineKey, define);
  return define.value;
}

Value GDDefines::GetJSON(const std::string& defineKey) {
  GDDefine define = Need(defineKey);
  if (!define.value.IsTable()) Refuse("GetJSON", defineKey, define);
  // The table is written out as JSON and parsed again, so the result is built from text instead of
  // being the stored value that GetHashtable returns. If the parse fails, the caller gets an empty
  // Value and no exception.
  return engine::ParseJson(engine::WriteJson(define.value)).value_or(Value());
}

bool GDDefines::GetBool(const std::string& defineKey) {
  GDDefine define = Need(defineKey);
  if (!define.value.IsBool()) Refuse("GetBool", defineKey, define);
  return define.value.AsBool();
}

// ---- texts

using Replacement = std::optional<std::string>;

static void ReplaceTokens(std::string& text, const char* pattern,
                          const std::function<Replacement(const std::string& inner)>& replace) {
  // The iterators point into this copy, because text itself changes during the loop. ReplaceAll
  // swaps every occurrence at once, so when the same token matches a second time there is nothing
  // left to swap. A function that returns nothing leaves its token in place.
  const std::string before = text;
  std::regex regex(pattern);
  for (std::sregex_iterator match(before.begin(), before.end(), regex), end; match != end; ++match)
    if (Replacement with = replace((*match)[1])) text = ExtString::ReplaceAll(text, match->str(), *with);
}

static Replacement Setting(const std::string& name) {
  GDDefine define;
  if (!name.ends_with(']'))
    return GDDefines::instance().GetDefine(name, define) ? Replacement(engine::TextForm(define.value))
                                                         : std::nullopt;
  // The pattern allows a single digit in the brackets, so the last three characters are always the
  // index: in "NAME[2]", of length 7, the bracket is at 4 and the index is 2. An unknown name, a
  // setting that isn't a list and an index past its end all leave the token as it was.
  size_t bracket = name.size() - 3, index = size_t(name[bracket + 1] - '0');
  GDDefines::instance().GetDefine(name.substr(0, bracket), define);
  if (!define.value.IsList() || index >= define.value.Size()) return {};
  return engine::TextForm(define.value[index]);
}

static Replacement Percentage(const std::string& text) {
  auto number = engine::ParseDouble(text);
  if (!number) return {};
  // A number up to 1 counts as a fraction: 0.25 gives 25 and 1 gives 100, while 30 stays 30.
  return engine::TextForm(float(*number <= 1 ? *number * 100 : *number));
}

static Replacement Ratio(const std::string& text) {
  auto parts = ExtString::Split(text, "_");
  // Only the first two parts count, so "3_4" and "3_4_9" both give 75. A zero divisor is turned
  // away below, before the division.
  if (parts.size() < 2) return {};
  auto first = engine::ParseDouble(parts[0]), second = engine::ParseDouble(parts[1]);
  if (!first || !second || *second == 0) return {};
  return std::to_string(engine::CutToInt(float(*first) / float(*second) * 100));
}

std::string GDDefines::replaceText(std::string str) {
  // The limit is beyond any token. Without one a long run of letters would overflow the stack.
  ReplaceTokens(str, R"(#GD_([0-9A-Z_]{1,99}(?:\[[0-9]\])?)#)", Setting);
  // Settings have to be in place before this pass and the next. With A set to 3,
  // "#RAISE_CONVERT_#GD_A#_4#" first becomes "#RAISE_CONVERT_3_4#" and then 75.
  ReplaceTokens(str, R"(#PERCENTAGE_([0-9\.]{1,99})#)", Percentage);
  ReplaceTokens(str, R"(#RAISE_CONVERT_([0-9A-Z_#\.]{1,99}(?:\[[0-9]\])?)#)", Ratio);
  return str;
}
