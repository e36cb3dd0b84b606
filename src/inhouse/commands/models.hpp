#pragma once
#include <string>
#include <vector>

#include "engine/base/value.hpp"

namespace VEXL {

struct UBaseModel {
  int32_t id = 0;
};

struct ULabelModel : UBaseModel {
  std::string label, description;
};

struct UChildModel : ULabelModel {
  int32_t parent = 0;
};

// Work on one member of a registered object.
struct UModel : ULabelModel {
  std::string target, member;
  engine::ValueList parameters;                  // for a method
  engine::Value value = engine::Value::Table();  // for a field or a property
};

// Its member is the whole key: "target.member".
struct UCompare : UModel {
  std::string condition = "==";
};

struct UCommand : UModel {
  // For the caller: running a command looks at neither.
  bool IsPrevios = false;
  std::vector<UCompare> Conditions;
};

struct UValue : UModel {
  std::string key;
  engine::Value min, max;
  bool changed = false;

  UValue GetCopy() const { return *this; }
};

struct UField {
  std::string name;
  engine::Value value;
};

struct UInstruction {
  int32_t Id = 0;
  std::vector<UModel> Models;
};

}  // namespace VEXL
