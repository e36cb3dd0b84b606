#pragma once
#include "engine/object/scene_object.hpp"

namespace PhysicsUtils {

engine::Vector3 GetMiddlePositon(engine::Vector3 v1, engine::Vector3 v2);
engine::Vector2 GetMiddlePosition(engine::Vector2 v1, engine::Vector2 v2);

// One frame of a move that takes timeMax. The answer is the elapsed time to give next; -1: it has arrived.
float LerpPosition(engine::SceneObject* src, engine::Vector3 targetPostion, engine::Vector3 startPosition,
                   float timeElapsed, float timeMax);
// One frame of a move at a speed. The answer is how far it still is.
float TowardPosition(engine::SceneObject* src, engine::Vector3 targetPostion, float speed);

}  // namespace PhysicsUtils
