#pragma once
#include "engine/names.hpp"

namespace zolvek::utils {

// Builds one copy under a parent.
using PoolPrefab = engine::SceneObject* (*)(engine::SceneObject* parent);

// A component of a copy that wants to know what its pool does with it.
struct IPooledObject {
  virtual ~IPooledObject() = default;
  virtual void OnObjectSpawn() = 0;
  virtual void OnPoolDestruction() = 0;
};

}  // namespace zolvek::utils
