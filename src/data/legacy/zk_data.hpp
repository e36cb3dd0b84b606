#pragma once
#include "engine/base/value.hpp"
#include "engine/object/component.hpp"

// A named thing of the server.
struct ZKData : engine::Component {
  std::string itemName, itemId;
  engine::ValueTable hashtableData;

  explicit ZKData(const engine::ValueTable& table);
};
