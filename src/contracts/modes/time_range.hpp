#pragma once
#include "engine/base/date.hpp"

namespace AshvarKradel {

struct TimeRange {
  engine::DateTime Begin, End;

  bool operator==(const TimeRange&) const = default;
  // From 0 at its beginning to 1 at its end.
  double ProgressIn01Percent(engine::DateTime current) const {
    if (current < Begin) return 0;
    return current >= End ? 1 : (current - Begin).TotalSeconds() / (End - Begin).TotalSeconds();
  }
};

}  // namespace AshvarKradel
