#pragma once
#include <vector>

// Positions on a closed loop: behind its end it begins again.
class ZKLoop {
 public:
  float length = 1;

  ZKLoop() = default;
  explicit ZKLoop(float length) : length(length) {}
  float GetLength() const { return length; }
  void SetLength(float newLength) { length = newLength; }

  float GetNormalizedPosition(float position) const;
  float GetDistance(float position1, float position2) const;  // the short way round
  float GetTranslatedPosition(float currentPosition, float delta) const;
  // The short way to the target, and the direction of it (1 or -1), as they are on a loop of length 1.
  float GetTranslatedPosition(float currentPosition, float targetPosition, float delta) const;
  float GetDeltaDirection(float reference, float targetPosition) const;

  bool IsShortestPosition(float reference, float firstPosition, float secondPosition) const;
  float GetShortestPosition(float reference, float firstPosition, float secondPosition) const;

  // The nearest one behind or ahead; one at the same place is a whole round away. -1 when there are none.
  int GetPreviousPositionIndex(float reference, const std::vector<float>& positions) const;
  int GetNextPositionIndex(float reference, const std::vector<float>& positions) const;
};
