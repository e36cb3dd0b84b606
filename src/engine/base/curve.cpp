#include "engine/base/curve.hpp"

#include <algorithm>
#include <cmath>

namespace engine {

static bool Earlier(const Keyframe& a, const Keyframe& b) {
  return a.time < b.time;
}

AnimationCurve::AnimationCurve(std::vector<Keyframe> keys) : _keys(std::move(keys)) {
  std::stable_sort(_keys.begin(), _keys.end(), Earlier);
}

AnimationCurve AnimationCurve::Linear(float timeStart, float valueStart, float timeEnd, float valueEnd) {
  if (timeStart == timeEnd) return AnimationCurve({{timeStart, valueStart, 0, 0}});
  float slope = (valueEnd - valueStart) / (timeEnd - timeStart);
  return AnimationCurve({{timeStart, valueStart, 0, slope}, {timeEnd, valueEnd, slope, 0}});
}

AnimationCurve AnimationCurve::EaseInOut(float timeStart, float valueStart, float timeEnd, float valueEnd) {
  if (timeStart == timeEnd) return AnimationCurve({{timeStart, valueStart, 0, 0}});
  return AnimationCurve({{timeStart, valueStart, 0, 0}, {timeEnd, valueEnd, 0, 0}});
}

int AnimationCurve::AddKey(Keyframe key) {
  auto place = std::lower_bound(_keys.begin(), _keys.end(), key, Earlier);
  if (place != _keys.end() && place->time == key.time) return -1;
  return int(_keys.insert(place, key) - _keys.begin());
}

void AnimationCurve::RemoveKey(int index) {
  if (index >= 0 && size_t(index) < _keys.size()) _keys.erase(_keys.begin() + index);
}

float AnimationCurve::Evaluate(float time) const {
  if (_keys.empty()) return 0;
  if (!(time > _keys.front().time)) return _keys.front().value;  // also when it is no number
  if (time >= _keys.back().time) return _keys.back().value;
  auto next = std::upper_bound(_keys.begin(), _keys.end(), Keyframe{time}, Earlier);
  const Keyframe &from = *(next - 1), &to = *next;
  if (!std::isfinite(from.outTangent) || !std::isfinite(to.inTangent)) return from.value;
  float length = to.time - from.time, t = (time - from.time) / length;
  float t2 = t * t, t3 = t2 * t;
  return (2 * t3 - 3 * t2 + 1) * from.value + (t3 - 2 * t2 + t) * length * from.outTangent +
         (-2 * t3 + 3 * t2) * to.value + (t3 - t2) * length * to.inTangent;
}

}  // namespace engine
