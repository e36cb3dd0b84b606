/*
 * Finds midpoints and moves a scene object by one frame per call, so the caller keeps calling and
 * learns from the answer whether to go on.
 */
#include "extension/runtime/objects/physics_utils.hpp"

#include <algorithm>

#include "engine/routine/clock.hpp"

namespace PhysicsUtils {

engine::Vector3 GetMiddlePositon(engine::Vector3 v1, engine::Vector3 v2) {
  return (v1 + v2) * 0.5f;
}
engine::Vector2 GetMiddlePosition(engine::Vector2 v1, engine::Vector2 v2) {
  return (v1 + v2) * 0.5f;
}

float LerpPosition(engine::SceneObject* src, engine::Vector3 targetPostion, engine::Vector3 startPosition,
                   float timeElapsed, float timeMax) {
  // Once -1 has been answered, passing it back in leaves the object alone.
  if (timeElapsed == -1) return -1;
  timeElapsed += engine::Now().delta;
  // With 1.9 elapsed, a delta of 0.2 and a timeMax of 2, the object is set on the target itself,
  // not past it.
  bool arrived = timeElapsed >= timeMax;
  src->SetPosition(arrived ? targetPostion
                           : Lerp(startPosition, targetPostion, std::max(0.f, timeElapsed / timeMax)));
  return arrived ? -1 : timeElapsed;
}

float TowardPosition(engine::SceneObject* src, engine::Vector3 targetPostion, float speed) {
  src->SetPosition(MoveTowards(src->Position(), targetPostion, speed * engine::Now().delta));
  return (targetPostion - src->Position()).Length();
}

}  // namespace PhysicsUtils
