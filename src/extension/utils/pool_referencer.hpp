#pragma once
#include <map>

#include "engine/object/asset.hpp"
#include "engine/object/scene_object.hpp"
#include "extension/utils/pooled_object.hpp"

namespace zolvek::utils {

struct PoolDescriptor : engine::Asset {
  PoolPrefab Prefab = nullptr;
  int InitialSize = 16;
};

// Keeps inactive copies of templates at hand. They are made a few at a time, so that no frame stalls.
class PoolReferencer : public engine::Component {
 public:
  // Set in the scene.
  int _intantiateChunkNumber = 5;   // copies at a time, of all pools together
  float _timeBetweenChunks = 0.5f;  // seconds
  bool _shouldBuildOnAwake = false;
  std::vector<engine::Ref<PoolDescriptor>> _poolsInfo;

  void OnCreate() override;
  void OnDestroy() override;
  void Build();

  // Active and at its place in the world; null when the descriptor has no pool.
  engine::SceneObject* GetFromPool(PoolDescriptor* info, engine::Vector3 position,
                                   engine::Quaternion rotation, engine::SceneObject* parent = nullptr);
  template <class T>
  T* GetFromPool(PoolDescriptor* pool, engine::Vector3 position, engine::Quaternion rotation,
                 engine::SceneObject* parent = nullptr) {
    engine::SceneObject* copy = GetFromPool(pool, position, rotation, parent);
    return copy ? copy->Get<T>() : nullptr;
  }
  void Pool(PoolDescriptor* poolInfo, engine::SceneObject* objectToPool);  // gives it back
  void Pool(PoolDescriptor* poolInfo, engine::Component* objectToPool) {
    Pool(poolInfo, objectToPool->Owner());
  }

 private:
  using Stack = std::vector<engine::Ref<engine::SceneObject>>;
  engine::Routine BuildInChunks();
  void AddCopy(const PoolDescriptor& info, Stack& stack);

  std::map<const PoolDescriptor*, Stack> _poolDictionary;
};

// Names assets that a scene needs.
struct ScriptableReferencer : engine::Component {
  std::vector<engine::Ref<engine::Asset>> _scriptables;
  ~ScriptableReferencer() override;
};

}  // namespace zolvek::utils
