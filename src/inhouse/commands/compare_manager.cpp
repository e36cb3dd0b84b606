#include "inhouse/commands/compare_manager.hpp"

#include <bit>
#include <cmath>

#include "networking/vexl/ulog.hpp"

namespace VEXL {

using engine::Value;

bool AreEqual(const Value& a, const Value& b) {
  bool neitherIsANumber = std::isnan(a.Number().value_or(0)) && std::isnan(b.Number().value_or(0));
  return a == b || (neitherIsANumber && a.GetKind() == b.GetKind());
}

bool CompareManager::Compare(const UCompare& compareModel) const {
  auto found = BaseManager().Members.find(compareModel.member);
  if (!TargetExists(compareModel.target) || found == BaseManager().Members.end()) return false;
  const Member& member = *found->second;
  IDescribed& target = *BaseManager().Targets.at(compareModel.target);
  if (!member.call) return Comparison(member.get(target), compareModel.value, compareModel.condition);
  try {
    return Comparison(member.call(target, compareModel.parameters), compareModel.value,
                      compareModel.condition);
  } catch (const std::exception& error) {
    ULog::Log(std::string("CompareManager:Compare:Method. \n") + error.what(), ULogType::Error);
    return false;
  }
}

std::vector<UCompare> CompareManager::Compare(const std::vector<int32_t>& compareIds) const {
  std::vector<UCompare> known;
  for (int32_t id : compareIds)
    if (CompareExists(id)) known.push_back(_compares->at(id));
  return Compare(std::move(known));
}

std::vector<UCompare> CompareManager::Compare(std::vector<UCompare> compares) const {
  std::erase_if(compares, [this](const UCompare& compare) { return Compare(compare); });
  return compares;
}

static bool IsInteger(const Value& value) {
  return value.GetKind() == Value::Kind::Int;
}

static std::partial_ordering OrderOf(const Value& a, const Value& b) {
  if (IsInteger(a) && IsInteger(b)) return a.AsInt() <=> b.AsInt();
  if (a.GetKind() != Value::Kind::Float || b.GetKind() != Value::Kind::Float)
    throw VexlExceptions("only integers and floats have an order");
  return a.AsFloat() <=> b.AsFloat();
}

bool CompareManager::Comparison(Value fieldValue, Value comparedValue, std::string_view condition) try {
  if (IsInteger(fieldValue) != IsInteger(comparedValue)) {
    Value& integer = IsInteger(fieldValue) ? fieldValue : comparedValue;
    integer = std::bit_cast<float>(integer.AsInt());
  }
  if (condition == "<") return OrderOf(fieldValue, comparedValue) < 0;
  if (condition == "<=") return OrderOf(fieldValue, comparedValue) <= 0;
  if (condition == ">=") return OrderOf(fieldValue, comparedValue) >= 0;
  if (condition == ">") return OrderOf(fieldValue, comparedValue) > 0;
  if (condition != "==" && condition != "!=") return false;
  if (fieldValue.IsNone()) throw VexlExceptions("the member has no value");
  return AreEqual(fieldValue, comparedValue) == (condition == "==");
} catch (const std::exception& error) {
  ULog::Log(std::string("CompareManager:Comparison:Error \n") + error.what(), ULogType::Error);
  return false;
}

}  // namespace VEXL
