#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/base/value.hpp"

// An object that can tell about itself, for dumps. As a property of another one it goes in as a Value.
struct IDumpable : engine::ValueObject {
  struct Property {
    std::string name;
    std::function<engine::Value()> read;  // may throw: the property is then left out
  };
  struct Method {
    std::string name, signature;
  };
  ~IDumpable() override;
  virtual std::string Text() const = 0;  // the object itself, on one line
  virtual std::vector<Property> Properties() const = 0;
  virtual std::vector<Method> Methods() const { return {}; }
};
