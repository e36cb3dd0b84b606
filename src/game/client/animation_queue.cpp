#include "game/client/animation_queue.hpp"

#include <algorithm>

namespace AshvarKradel::Game {

// The server begins the next round by its own clock, so a sequence counts from the end of the one before, not
// from the frame that notices it. Only so much is made up for: after a longer hitch, all is still seen.
static constexpr double kLongestCatchUp = 0.25;

void AnimationQueue::Advance(double now) {
  EndThoseDue(now);
  while (!_sequenceEnd || *_sequenceEnd <= now) {
    if (_waiting.empty()) return _sequenceEnd.reset();
    AnimationSequenceDescriptor sequence = std::move(_waiting.front());
    _waiting.pop_front();
    Play(sequence, std::max(_sequenceEnd.value_or(now), now - kLongestCatchUp));
    EndThoseDue(now);
  }
}

void AnimationQueue::Play(const AnimationSequenceDescriptor& sequence, double start) {
  double longest = 0;
  for (auto& record : sequence.Animations) {
    double seconds = record->Duration / 1000.0;
    longest = std::max(longest, seconds);
    OnStarting(*record);
    _current.push_back(record);
    OnStarted(*record);
    if (seconds > 0)
      _running.push_back({record, start + seconds});
    else
      End(record);
  }
  _sequenceEnd = start + longest;
}

void AnimationQueue::End(const std::shared_ptr<GameAnimationData>& record) {
  std::erase(_current, record);
  OnEnded(*record);
}

void AnimationQueue::EndThoseDue(double now) {
  while (true) {
    auto due = std::ranges::find_if(_running, [&](const Running& one) { return one.end <= now; });
    if (due == _running.end()) return;
    auto record = std::move(due->record);
    _running.erase(due);
    End(record);
  }
}

void AnimationQueue::DropAll() {
  _waiting.clear();
  _current.clear();
}

void AnimationQueue::KeepOnlyResults() {
  AnimationSequenceDescriptor results;
  for (auto& sequence : std::exchange(_waiting, {}))
    for (auto& record : sequence.Animations)
      if (dynamic_cast<RoundResultAnimation*>(record.get()) ||
          dynamic_cast<MatchResultAnimation*>(record.get()))
        results.Animations.push_back(record);
  Add(std::move(results));
  _sequenceEnd.reset();
}

void AnimationQueue::Reset() {
  DropAll();
  _running.clear();
  _sequenceEnd.reset();
}

bool AnimationQueue::HoldsMatchResult() const {
  for (auto& sequence : _waiting)
    for (auto& record : sequence.Animations)
      if (dynamic_cast<const MatchResultAnimation*>(record.get())) return true;
  return false;
}

}  // namespace AshvarKradel::Game
