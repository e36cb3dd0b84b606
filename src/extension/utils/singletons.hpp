#pragma once
#include "engine/object/asset.hpp"
#include "engine/object/engine.hpp"
#include "engine/object/scene.hpp"

namespace zolvek::utils {

void WarnAboutSecondSingleton(size_t found);

// The base of a scene component that exists once. It is found in the loaded scenes, never created.
template <class T>
class SingletonMono : public engine::Component {
 public:
  static T* Instance() {  // null while no scene holds an active one, and once the application quits
    if (!engine::Engine::IsRunning() || engine::Engine::Current().IsQuitting()) return nullptr;
    if (!_instance) {
      std::vector<T*> found = engine::scenes::FindAll<T>();
      WarnAboutSecondSingleton(found.size());
      _instance = found.empty() ? nullptr : found.front();
    }
    return _instance.get();
  }
  static void SetInstance(T* instance) { _instance = instance; }

 private:
  static inline engine::Ref<T> _instance;
};

struct IAssetPathGetter {
  virtual ~IAssetPathGetter() = default;
  virtual std::string AssetDefaultPath() const = 0;  // where the project keeps the asset
};

// The base of an asset that exists once.
template <class T>
class AScriptableObjectSingleton : public engine::Asset, public IAssetPathGetter {
 public:
  static T* Instance() {  // null when there is none
    if (!_instance) _instance = FindFirstLegalOrDefault(engine::AssetLibrary::Current().All<T>());
    return _instance.get();
  }
  static T* FindFirstLegalOrDefault(const std::vector<T*>& allTObjects) {
    for (T* object : allTObjects)
      if (object && object->GetLife()->object) return object;
    return nullptr;
  }

 private:
  static inline engine::Ref<T> _instance;
};

}  // namespace zolvek::utils
