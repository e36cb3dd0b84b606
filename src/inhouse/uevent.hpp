#pragma once
#include <string>

#include "engine/base/value.hpp"
#include "engine/object/object.hpp"

namespace VEXL {

struct UEventType {
  static constexpr const char *NONE = "NONE", *CLICK = "CLICK";
};

struct UEvent {
  std::string eventType = UEventType::NONE;
  engine::Ref<engine::Object> sender;  // who raised it
  engine::Ref<engine::Object> owner;   // who passes it on now
  engine::Value value;
};

}  // namespace VEXL
