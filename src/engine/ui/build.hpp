#pragma once
#include <cstdint>
#include <string_view>

#include "engine/object/scene_object.hpp"

namespace engine {

// What a rectangle keeps its distance to when its parent is wider or higher than in the pictures.
enum Keep : uint8_t {
  TopLeft = 0,
  Center = 1,
  Right = 2,
  Middle = 4,
  Bottom = 8,
};
constexpr Keep operator|(Keep a, Keep b) {
  return Keep(uint8_t(a) | uint8_t(b));
}

// Where an object is: from its parent's top left corner, Y down, on a canvas of 1080 x 1920.
// 0 as width or height reaches to the opposite edge and -32 stops 32 before it, so {} fills the parent.
struct Place {
  float x = 0, y = 0, w = 0, h = 0;
  Keep keep = TopLeft;
};
void SetPlace(SceneObject* object, const Place& place);

// Where something is built: an object, or the one that a component is on.
struct Parent {
  SceneObject* object;
  Parent(SceneObject* object) : object(object) {}
  Parent(const Component* component) : object(component->Owner()) {}
};

SceneObject* Group(Parent parent, const Place& place = {}, std::string_view name = {});

template <class T>
T* Add(Parent object) {
  return object.object->template Add<T>();
}

template <class T>
T* Make(Parent parent, const Place& place = {}, std::string_view name = {}) {
  return Group(parent, place, name)->template Add<T>();
}

}  // namespace engine
