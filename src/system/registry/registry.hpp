#pragma once
#include <string>
#include <unordered_map>

#include "engine/object/component.hpp"

namespace zolvek::system {

// From a type, an interface or a class, to the one instance that everybody uses.
class DependencyInjector {
 public:
  template <class T>
  void Map(T* systemToMap) {  // throws when the type has an instance already
    Put(KeyOf<T>(), {systemToMap ? ObjectOf(systemToMap) : nullptr, systemToMap}, &engine::TypeName<T>);
  }
  template <class T>
  engine::Ref<T> Get() const {  // null, with an error in the log, when there is none
    return static_cast<T*>(Require(KeyOf<T>(), &engine::TypeName<T>));
  }
  template <class T>
  engine::Ref<T> Find() const {  // quietly
    return static_cast<T*>(Peek(KeyOf<T>()));
  }
  template <class T>
  bool Unmap() {
    return Remove(KeyOf<T>());
  }
  template <class T>
  bool Holds(const T* instance) const {
    return instance && Peek(KeyOf<T>()) == instance;
  }

 private:
  using Key = const void*;
  using NameOf = std::string (*)();
  struct Entry {
    engine::Ref<engine::Object> object;
    void* instance;
  };
  template <class T>
  static Key KeyOf() {
    static const char key = 0;
    return &key;
  }
  template <class T>
  static engine::Object* ObjectOf(T* instance) {
    if constexpr (std::is_base_of_v<engine::Object, T>)
      return instance;
    else
      return dynamic_cast<engine::Object*>(instance);
  }
  void Put(Key key, Entry entry, NameOf name);
  void* Require(Key key, NameOf name) const;
  void* Peek(Key key) const;
  bool Remove(Key key) { return _mappingTypeToObject.erase(key) > 0; }

  std::unordered_map<Key, Entry> _mappingTypeToObject;
};

class DependencyInjectorComponent : public engine::Component {
 public:
  void OnCreate() override {}
  template <class T>
  void Map(T* systemToMap) {
    _injector.Map<T>(systemToMap);
  }
  template <class T>
  engine::Ref<T> Get() const {
    return _injector.Get<T>();
  }
  template <class T>
  engine::Ref<T> Find() const {
    return _injector.Find<T>();
  }
  template <class T>
  bool Unmap() {
    return _injector.Unmap<T>();
  }
  template <class T>
  bool Holds(const T* instance) const {
    return _injector.Holds<T>(instance);
  }

 private:
  DependencyInjector _injector;
};

// The registry of the whole application. A second one removes itself.
class DependencyInjectorSingleton : public DependencyInjectorComponent {
 public:
  static DependencyInjectorSingleton* Instance();  // null before the system scene stands, and at the very end
  void OnCreate() override;
  void OnDestroy() override;
};

// The instance that everybody uses; null when there is none.
template <class T>
engine::Ref<T> Get() {
  auto* registry = DependencyInjectorSingleton::Instance();
  return registry ? registry->Get<T>() : nullptr;
}

// The same where having none is normal: nothing is logged.
template <class T>
engine::Ref<T> Find() {
  auto* registry = DependencyInjectorSingleton::Instance();
  return registry ? registry->Find<T>() : nullptr;
}

// Registers under each key in place of whoever stood there: Register<IShopService, ShopService>(this).
template <class... Keys, class Self>
void Register(Self* self) {
  auto* registry = DependencyInjectorSingleton::Instance();
  if (!registry) return;
  ((registry->Unmap<Keys>(), registry->Map<Keys>(self)), ...);
}

// Takes back only what still is this very instance.
template <class... Keys, class Self>
void Unregister(Self* self) {
  auto* registry = DependencyInjectorSingleton::Instance();
  if (!registry) return;
  ((registry->Holds<Keys>(self) && registry->Unmap<Keys>()), ...);
}

}  // namespace zolvek::system
