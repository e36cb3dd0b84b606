#pragma once
#include <cstdint>

#include "engine/object/component.hpp"

namespace engine {

// A box around its object, along the world's axes, that rays can hit.
class Collider : public Component {
 public:
  // set by the scene
  Vector3 _center, _size{1, 1, 1};
  bool _isTrigger = false;

  bool IsHitBy(Vector3 origin, Vector3 direction, float length) const;  // not from inside
};

enum class Triggers { Ignore, Collide };

// Whether the ray hits a running collider on one of the layers, one bit each.
bool RayHits(Vector3 origin, Vector3 direction, float length, uint32_t layerMask, Triggers triggers);

}  // namespace engine
