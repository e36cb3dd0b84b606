#include "extension/utils/pool.hpp"

namespace zolvek::utils {

using engine::SceneObject;

static std::string NameOf(PoolTag tag) {
  return tag == PoolTag::DICE_USE_ANIMATION ? "DICE_USE_ANIMATION" : std::to_string(int(tag));
}

void Pool::OnCreate() {
  if (_buildOnAwake) Build();
}

void Pool::Build() {
  StartRoutine(BuildInChunks());
}

engine::Routine Pool::BuildInChunks() {
  _isInitialized = false;
  _poolDictionary.clear();
  int items = int(_pools.size()), largest = 0;
  for (const PoolItem& item : _pools) largest = std::max(largest, item.Size);
  _intantiateChunkNumber = std::max(_intantiateChunkNumber, items);
  int copies = _intantiateChunkNumber / std::max(items, 1);
  for (int start = 0; start <= largest && items > 0; start += copies) {
    for (const PoolItem& item : _pools) {
      Copies& ofTag = _poolDictionary[item.Tag];  // there even when it starts empty
      for (int i = start; i < std::min(start + copies, item.Size); ++i) AddCopy(item, ofTag);
    }
    co_await engine::Seconds(_timeBetween2Chunks);
  }
  _isInitialized = true;
}

SceneObject* Pool::AddCopy(const PoolItem& item, Copies& copies) {
  SceneObject* copy = engine::Instantiate(item.Prefab, Owner());
  copy->SetActive(false);
  copies.push_back(copy);
  return copy;
}

SceneObject* Pool::FreeCopy(PoolTag tag, Copies& copies) {
  for (auto& copy : copies)
    if (copy && !copy->IsActive()) return copy.get();
  auto item = std::ranges::find(_pools, tag, &PoolItem::Tag);
  if (item == _pools.end()) return nullptr;
  if (item->ShouldExpand || !_isInitialized) return AddCopy(*item, copies);
  engine::LogError("pas d'expantion, error pour le tag: " + NameOf(tag));
  return nullptr;
}

SceneObject* Pool::SpawnFromPoolTag(PoolTag tag, engine::Vector3 position, engine::Quaternion rotation,
                                    SceneObject* parent) {
  auto copies = _poolDictionary.find(tag);
  if (copies == _poolDictionary.end()) {
    engine::LogInfo("pool with tag: " + NameOf(tag) + " doesn't exist");
    return nullptr;
  }
  SceneObject* copy = FreeCopy(tag, copies->second);
  if (!copy) return nullptr;
  copy->SetActive(true);
  copy->SetPosition(position);
  copy->SetRotation(rotation);
  copy->SetParent(parent);
  if (auto* pooled = copy->Get<IPooledObject>()) pooled->OnObjectSpawn();
  return copy;
}

SceneObject* Pool::SpawnFromPoolPrefab(PoolPrefab prefab, engine::Vector3 position,
                                       engine::Quaternion rotation, SceneObject* parent) {
  auto item = std::ranges::find(_pools, prefab, &PoolItem::Prefab);
  return item == _pools.end() ? nullptr : SpawnFromPoolTag(item->Tag, position, rotation, parent);
}

void Pool::DesactiveEveryOneForTransition() {
  for (auto& [tag, copies] : _poolDictionary) {
    for (auto& copy : Copies(copies)) {  // one that hides may ask for another
      if (!copy) continue;
      if (copy->Parent() != Owner()) copy->SetParent(Owner());
      if (!copy->IsActive()) continue;
      if (auto* pooled = copy->Get<IPooledObject>())
        pooled->OnPoolDestruction();  // it hides itself
      else
        copy->SetActive(false);
    }
  }
}

}  // namespace zolvek::utils
