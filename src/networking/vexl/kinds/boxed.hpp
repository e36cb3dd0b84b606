#pragma once
#include <stdexcept>

#include "engine/base/value.hpp"

namespace VEXL {

// A value of a kind that engine::Value has no place for: a vector, a matrix, an engine object.
template <class T>
struct Boxed final : engine::ValueObject {
  explicit Boxed(T content) : content(std::move(content)) {}
  T content;
};

template <class T>
engine::Value Box(T content) {
  return std::shared_ptr<engine::ValueObject>(std::make_shared<Boxed<T>>(std::move(content)));
}

// Null when the value is of another kind.
template <class T>
const T* Peek(const engine::Value& value) {
  auto* boxed = value.Object<Boxed<T>>();
  return boxed ? &boxed->content : nullptr;
}

template <class T>
const T& Unbox(const engine::Value& value) {
  if (auto* content = Peek<T>(value)) return *content;
  throw std::runtime_error(std::string("expected another kind of object, got ") +
                           engine::Value::KindName(value.GetKind()));
}

}  // namespace VEXL
