#pragma once
#include <memory>

#include "engine/routine/routine.hpp"

namespace zolvek::controller {

// How long a step of the start waits for a silent server before the next one has its turn, in seconds.
inline constexpr double kStartupPatience = 5;

// For an operation, which goes on when nobody waits any more. There may be none.
inline engine::Routine WaitPatiently(std::shared_ptr<engine::Yieldable> operation) {
  double end = engine::Now().realTime + kStartupPatience;
  while (operation && operation->KeepWaiting() && engine::Now().realTime < end) co_await engine::NextFrame();
}

}  // namespace zolvek::controller
