/*
 * Works with positions on a ring by folding them into the span from 0 to its length, then
 * comparing the direct way with the way across the end. The length must be above 0, since the
 * folding divides by it.
 */
#include "extension/curves/zk_loop.hpp"

#include <algorithm>
#include <cmath>

float ZKLoop::GetNormalizedPosition(float position) const {
  return std::clamp(position - std::floor(position / length) * length, 0.f, length);
}

// On a length of 1, 0.1 and 0.9 are 0.8 apart directly but 0.2 across the end.
float ZKLoop::GetDistance(float position1, float position2) const {
  float distance = std::abs(GetNormalizedPosition(position1) - GetNormalizedPosition(position2));
  return std::min(distance, length - distance);
}

float ZKLoop::GetTranslatedPosition(float currentPosition, float delta) const {
  return GetNormalizedPosition(currentPosition + delta);
}

float ZKLoop::GetTranslatedPosition(float currentPosition, float targetPosition, float delta) const {
  float distance = GetDistance(currentPosition, targetPosition);
  return GetTranslatedPosition(currentPosition, 1 - distance < distance ? -delta : delta);
}

// The positions aren't folded here, so both should lie within 0 to 1. From 0.9 to 0.1 the direct
// way is -0.8, longer than half a round, so the sign turns and the answer is 1. At exactly half a
// round the direct way stays.
float ZKLoop::GetDeltaDirection(float reference, float targetPosition) const {
  float way = targetPosition - reference, distance = std::abs(way);
  float direction = way >= 0 ? 1 : -1;
  return 1 - distance < distance ? -direction : direction;
}

bool ZKLoop::IsShortestPosition(float reference, float firstPosition, float secondPosition) const {
  return GetDistance(reference, firstPosition) < GetDistance(reference, secondPosition);
}

// At equal distances the second one is returned.
float ZKLoop::GetShortestPosition(float reference, float firstPosition, float secondPosition) const {
  return IsShortestPosition(reference, firstPosition, secondPosition) ? firstPosition : secondPosition;
}

// Picks the smallest way in the given direction, the first of equals. With a length of 1, a
// reference of 0.5 and positions 0.2, 0.5 and 0.9, the ways ahead are 0.7, 1 and 0.4, so the next
// one is index 2.
template <class Way>
static int Nearest(const std::vector<float>& positions, float length, Way way) {
  auto distance = [&](float position) {
    float ahead = way(position);
    return ahead > 0 ? ahead : length;
  };
  auto nearest = std::ranges::min_element(positions, {}, distance);
  return nearest == positions.end() ? -1 : int(nearest - positions.begin());
}

int ZKLoop::GetPreviousPositionIndex(float reference, const std::vector<float>& positions) const {
  return Nearest(positions, length,
                 [&](float position) { return GetNormalizedPosition(reference - position); });
}

int ZKLoop::GetNextPositionIndex(float reference, const std::vector<float>& positions) const {
  return Nearest(positions, length,
                 [&](float position) { return GetNormalizedPosition(position - reference); });
}
