#pragma once
#include <vector>

namespace engine {

struct Keyframe {
  float time = 0, value = 0;
  float inTangent = 0, outTangent = 0;  // slopes; an infinite one makes a step
};

// A value over time, through its keys in cubic pieces. Before the first and after the last key it stays.
class AnimationCurve {
 public:
  AnimationCurve() = default;
  AnimationCurve(std::vector<Keyframe> keys);
  static AnimationCurve Linear(float timeStart, float valueStart, float timeEnd, float valueEnd);
  static AnimationCurve EaseInOut(float timeStart, float valueStart, float timeEnd, float valueEnd);

  const std::vector<Keyframe>& Keys() const { return _keys; }
  int AddKey(Keyframe key);  // its index, or -1 when there is a key at that time
  void RemoveKey(int index);
  float Evaluate(float time) const;  // 0 without keys; the value may leave the range of the keys' values

 private:
  std::vector<Keyframe> _keys;
};

}  // namespace engine
