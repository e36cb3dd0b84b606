#pragma once
#include "engine/base/date.hpp"

namespace zolvek::time {

// A display that the server's clock drives: the time left until a moment, or the time since one.
struct IUpdatableTime {
  virtual ~IUpdatableTime() = default;
  virtual engine::DateTime ReferenceTime() const = 0;
  virtual void UpdateCurrentTimeTo(engine::TimeSpan time) = 0;
};

}  // namespace zolvek::time
