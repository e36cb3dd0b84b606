#include "contracts/modes/league.hpp"

#include <algorithm>

#include "engine/base/date.hpp"

namespace AshvarKradel::Competitions {

int64_t LeagueSeason::RemainingTime() const {
  return std::max<int64_t>(0, EndTime - engine::DateTime::UtcNow().UnixSeconds());
}

}  // namespace AshvarKradel::Competitions
