#pragma once
#include <concepts>
#include <cstddef>
#include <type_traits>
#include <utility>

namespace engine {

class Object;

// What an object leaves behind for those who still refer to it.
struct Life {
  Object* object;  // null once the object has ended
  int references = 1;
  int routines = 0;  // running members of the object
  bool ending = false;
};

[[noreturn]] void ThrowMissing(const char* prettyFunction);

// Whatever others keep a Ref to, bind callbacks to, or run routines of. Main thread only.
class Object {
 public:
  Object();
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;
  virtual ~Object();

  Life* GetLife() const { return _life; }
  // Ends the object's routines, then every Ref to it reads null. Its memory may stay for a while.
  void EndLife();

 private:
  Life* _life;
};

// A reference that reads null once its object has ended. T may be an interface of an engine object.
// Raw pointers are for calls, Refs are for keeping.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  template <std::convertible_to<T*> U>
  Ref(U pointer) : _pointer(pointer), _life(LifeOf(pointer)) {
    if (_life) ++_life->references;
  }
  template <class U>
  requires std::convertible_to<U*, T*> Ref(const Ref<U>& other)
      : _pointer(other._pointer), _life(other._life) {
    if (_life) ++_life->references;
  }
  Ref(const Ref& other) : _pointer(other._pointer), _life(other._life) {
    if (_life) ++_life->references;
  }
  Ref(Ref&& other) noexcept
      : _pointer(std::exchange(other._pointer, nullptr)), _life(std::exchange(other._life, nullptr)) {}
  Ref& operator=(Ref other) noexcept {
    std::swap(_pointer, other._pointer);
    std::swap(_life, other._life);
    return *this;
  }
  ~Ref() {
    if (_life && --_life->references == 0) delete _life;
  }

  T* get() const { return _life && _life->object ? _pointer : nullptr; }
  explicit operator bool() const { return get() != nullptr; }
  // Using an empty one throws: that ends the callback, not the game.
  T* operator->() const {
    if (T* pointer = get()) [[likely]]
      return pointer;
    ThrowMissing(__PRETTY_FUNCTION__);
  }
  T& operator*() const { return *operator->(); }

  friend bool operator==(const Ref& a, const Ref& b) { return a.get() == b.get(); }
  friend bool operator==(const Ref& a, const T* b) { return a.get() == b; }
  friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

 private:
  template <class>
  friend class Ref;

  template <class U>
  static Life* LifeOf(U* pointer) {
    if (!pointer) return nullptr;
    if constexpr (std::is_base_of_v<Object, U>)
      return pointer->GetLife();
    else
      return dynamic_cast<const Object&>(*pointer).GetLife();
  }

  T* _pointer = nullptr;
  Life* _life = nullptr;
};

}  // namespace engine
