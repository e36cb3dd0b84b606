#pragma once
#include <map>

#include "extension/utils/pooled_object.hpp"
#include "extension/utils/singletons.hpp"

namespace zolvek::utils {

enum class PoolTag { DICE_USE_ANIMATION = 0 };

struct PoolItem {
  PoolTag Tag = PoolTag::DICE_USE_ANIMATION;
  PoolPrefab Prefab = nullptr;
  int Size = 0;
  bool ShouldExpand = false;  // beyond its size, once everything is built
};

// Copies of templates by tag. One that is inactive is free; hiding it gives it back.
class Pool : public SingletonMono<Pool> {
 public:
  // Set in the scene.
  int _intantiateChunkNumber = 5;    // copies at a time, of all items together
  float _timeBetween2Chunks = 0.5f;  // seconds
  bool _buildOnAwake = false;
  std::vector<PoolItem> _pools;

  void OnCreate() override;
  void Build();

  // Active and at its place in the world; null when there is no free one and the pool may not grow.
  engine::SceneObject* SpawnFromPoolTag(PoolTag tag, engine::Vector3 position, engine::Quaternion rotation,
                                        engine::SceneObject* parent = nullptr);
  engine::SceneObject* SpawnFromPoolPrefab(PoolPrefab prefab, engine::Vector3 position,
                                           engine::Quaternion rotation,
                                           engine::SceneObject* parent = nullptr);
  template <class T>
  T* SpawnFromPoolTag(PoolTag tag, engine::Vector3 position, engine::Quaternion rotation,
                      engine::SceneObject* parent = nullptr) {
    engine::SceneObject* copy = SpawnFromPoolTag(tag, position, rotation, parent);
    return copy ? copy->Get<T>() : nullptr;
  }
  template <class T>
  T* SpawnFromPoolPrefab(PoolPrefab prefab, engine::Vector3 position, engine::Quaternion rotation,
                         engine::SceneObject* parent = nullptr) {
    engine::SceneObject* copy = SpawnFromPoolPrefab(prefab, position, rotation, parent);
    return copy ? copy->Get<T>() : nullptr;
  }
  void DesactiveEveryOneForTransition();

 private:
  using Copies = std::vector<engine::Ref<engine::SceneObject>>;
  engine::Routine BuildInChunks();
  engine::SceneObject* AddCopy(const PoolItem& item, Copies& copies);
  engine::SceneObject* FreeCopy(PoolTag tag, Copies& copies);

  std::map<PoolTag, Copies> _poolDictionary;
  bool _isInitialized = false;
};

}  // namespace zolvek::utils
