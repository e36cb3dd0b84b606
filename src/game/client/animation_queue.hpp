#pragma once
#include <deque>

#include "contracts/match/animations.hpp"
#include "engine/routine/event.hpp"

namespace AshvarKradel::Game {

// Records that play side by side.
struct AnimationSequenceDescriptor {
  GameAnimations Animations;
};

// Plays sequences one after the other, each for as long as its longest record.
class AnimationQueue {
 public:
  engine::Event<GameAnimationData&> OnStarting;  // before it counts as playing
  engine::Event<const GameAnimationData&> OnStarted, OnEnded;

  void Add(AnimationSequenceDescriptor sequence) { _waiting.push_back(std::move(sequence)); }
  void Advance(double now);  // once a frame, in seconds

  void DropWaiting() { _waiting.clear(); }
  void KeepOnlyResults();  // of rounds and of the match; they play in the next frame
  void DropAll();          // what is playing no longer counts as such, but still ends in its time
  void Reset();            // and here it doesn't

  const GameAnimations& Current() const { return _current; }
  bool IsEmpty() const { return _current.empty() && _waiting.empty(); }
  bool HoldsMatchResult() const;

 private:
  struct Running {
    std::shared_ptr<GameAnimationData> record;
    double end;
  };
  void Play(const AnimationSequenceDescriptor& sequence, double start);
  void End(const std::shared_ptr<GameAnimationData>& record);
  void EndThoseDue(double now);

  std::deque<AnimationSequenceDescriptor> _waiting;
  GameAnimations _current;
  std::vector<Running> _running;
  std::optional<double> _sequenceEnd;  // none between two lists
};

}  // namespace AshvarKradel::Game
