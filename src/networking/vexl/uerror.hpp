#pragma once
#include "networking/vexl/kinds/class_info.hpp"

namespace VEXL {

// What the server answers when the call itself went wrong.
struct UError final : Record {
  engine::Value code, message;
  const ClassInfo& Class() const override;
};

}  // namespace VEXL
