#include "engine/world/collider.hpp"

#include <algorithm>
#include <cmath>

#include "engine/object/scene.hpp"

namespace engine {

bool Collider::IsHitBy(Vector3 origin, Vector3 direction, float length) const {
  direction = direction.Normalized();
  Vector3 start = origin - (Owner()->Position() + _center);
  float enters = -1, leaves = length;
  auto cut = [&](float from, float step, float size) {
    if (step == 0) return std::abs(from) <= size / 2;
    float one = (-size / 2 - from) / step, other = (size / 2 - from) / step;
    enters = std::max(enters, std::min(one, other));
    leaves = std::min(leaves, std::max(one, other));
    return true;
  };
  return cut(start.x, direction.x, _size.x) && cut(start.y, direction.y, _size.y) &&
         cut(start.z, direction.z, _size.z) && enters >= 0 && enters <= leaves;
}

bool RayHits(Vector3 origin, Vector3 direction, float length, uint32_t layerMask, Triggers triggers) {
  for (Collider* collider : scenes::FindAll<Collider>())
    if (collider->IsRunning() && (layerMask >> collider->Owner()->LayerNumber() & 1) != 0 &&
        (triggers == Triggers::Collide || !collider->_isTrigger) &&
        collider->IsHitBy(origin, direction, length))
      return true;
  return false;
}

}  // namespace engine
