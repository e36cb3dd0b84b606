#pragma once
#include <span>
#include <typeindex>

#include "engine/base/color.hpp"
#include "engine/base/math.hpp"
#include "engine/base/value.hpp"

namespace VEXL {

class ByteReader;

struct Vector4 {
  float x = 0, y = 0, z = 0, w = 0;
  bool operator==(const Vector4&) const = default;
};
struct Bounds {
  engine::Vector3 center, size;
  bool operator==(const Bounds&) const = default;
};
struct BoneWeight {
  float weight[4] = {};
  int32_t boneIndex[4] = {};
  bool operator==(const BoneWeight&) const = default;
};

// Small engine types whose bytes in a message are those in memory.
struct PlainKind {
  uint8_t tag;
  const char* name;
  std::type_index type;  // of the boxed value
  void (*write)(std::string& bytes, const engine::Value& value);
  engine::Value (*read)(ByteReader& from);
};
std::span<const PlainKind> PlainKinds();

}  // namespace VEXL
