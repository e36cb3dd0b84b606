#include "system/registry/registry.hpp"

#include <stdexcept>

#include "engine/object/scene_object.hpp"

namespace zolvek::system {

void DependencyInjector::Put(Key key, Entry entry, NameOf name) {
  if (!_mappingTypeToObject.emplace(key, std::move(entry)).second)
    throw std::runtime_error("already registered: " + name());
}

void* DependencyInjector::Peek(Key key) const {
  auto found = _mappingTypeToObject.find(key);
  return found != _mappingTypeToObject.end() && found->second.object ? found->second.instance : nullptr;
}

void* DependencyInjector::Require(Key key, NameOf name) const {
  if (!_mappingTypeToObject.contains(key)) engine::LogError("Default T : " + name());
  return Peek(key);
}

static engine::Ref<DependencyInjectorSingleton>& Single() {
  static engine::Ref<DependencyInjectorSingleton> instance;
  return instance;
}

DependencyInjectorSingleton* DependencyInjectorSingleton::Instance() {
  return Single().get();
}

void DependencyInjectorSingleton::OnCreate() {
  if (Instance())
    engine::Destroy(this);
  else
    Single() = this;
}

void DependencyInjectorSingleton::OnDestroy() {
  if (Instance() == this) Single() = nullptr;
}

}  // namespace zolvek::system
