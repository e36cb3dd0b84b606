/*
 * Moves _part linearly toward _goal, a full way in 0.12 seconds of realDelta, and keeps updates
 * enabled only until it arrives.
 */
#include "skin/controls/glide.hpp"

#include <algorithm>

#include "engine/routine/clock.hpp"

namespace skin {

void Glide::To(bool on, bool seen) {
  _goal = on;
  if (!seen) Change(_part, _goal);
  SetEnabled(_part != _goal);
}

void Glide::OnUpdate() {
  constexpr float kSeconds = 0.12f;
  float step = engine::Now().realDelta / kSeconds;
  // The clamp lands exactly on the goal, so the comparison below can end the updates.
  Change(_part, _goal > _part ? std::min(_part + step, _goal) : std::max(_part - step, _goal));
  SetEnabled(_part != _goal);
}

}  // namespace skin
