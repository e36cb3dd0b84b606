#pragma once
#include <algorithm>
#include <span>
#include <vector>

#include "bench/allocations.hpp"
#include "bench/measure.hpp"
#include "engine/object/engine.hpp"
#include "engine/object/work_watcher.hpp"

inline constexpr double kLongestFrame = 16, kOrdinaryFrame = 2;  // milliseconds of our own work

struct Frame {
  double milliseconds = 0;
  long allocations = 0;
  bool draws = false;  // something has changed, so the list is written
  bool talks = false;  // a call leaves or is answered
};

// Notes each frame with the taps before it: update, layout and draw list, in the main thread's processor
// time. What the hand does to look at the screen is not in it.
class FrameMeter : engine::WorkWatcher {
 public:
  std::vector<Frame> Take() { return std::exchange(_frames, {}); }  // since it was asked last

 private:
  void OnWorkBegins() override {
    _frame.talks |= _engine.WaitsForOutside();
    _frame.allocations -= allocations;
    _frame.milliseconds -= CpuMilliseconds();
  }
  void OnWorkEnds() override {
    _frame.milliseconds += CpuMilliseconds();
    _frame.allocations += allocations;
    _frame.talks |= _engine.WaitsForOutside();
    if (std::exchange(_number, engine::Now().frame) == engine::Now().frame) return;
    _frame.draws = std::exchange(_changes, _engine.Changes()) != _engine.Changes();
    _frames.push_back(std::exchange(_frame, {}));
  }

  engine::Engine& _engine = engine::Engine::Current();
  long _number = engine::Now().frame;
  uint64_t _changes = 0;
  Frame _frame;
  std::vector<Frame> _frames;
};

inline double Longest(std::span<const Frame> frames) {
  return frames.empty() ? 0 : std::ranges::max(frames, {}, &Frame::milliseconds).milliseconds;
}

inline double Total(std::span<const Frame> frames) {
  double milliseconds = 0;
  for (const Frame& frame : frames) milliseconds += frame.milliseconds;
  return milliseconds;
}

// The middle one of those that draw.
inline double Ordinary(std::vector<Frame> frames) {
  std::erase_if(frames, [](const Frame& frame) { return !frame.draws; });
  std::ranges::sort(frames, {}, &Frame::milliseconds);
  return frames.empty() ? 0 : frames[frames.size() / 2].milliseconds;
}
