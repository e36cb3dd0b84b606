#include "networking/vexl/kinds/plain_kinds.hpp"

#include "networking/vexl/format/byte_reader.hpp"
#include "networking/vexl/kinds/boxed.hpp"

namespace VEXL {

template <class T>
static PlainKind Kind(uint8_t tag, const char* name) {
  static_assert(std::is_trivially_copyable_v<T> && sizeof(T) % 4 == 0);
  return {tag, name, typeid(Boxed<T>),
          [](std::string& bytes, const engine::Value& value) { Append(bytes, Unbox<T>(value)); },
          [](ByteReader& from) { return Box(from.Read<T>()); }};
}

std::span<const PlainKind> PlainKinds() {
  static const PlainKind kinds[] = {
      Kind<engine::Vector2>(16, "Vector2"),
      Kind<engine::Vector3>(17, "Vector3"),
      Kind<Vector4>(18, "Vector4"),
      Kind<engine::Quaternion>(19, "Quaternion"),
      Kind<engine::Color>(20, "Color"),
      Kind<engine::Rect>(21, "Rect"),
      Kind<engine::Matrix4x4>(28, "Matrix4x4"),
      Kind<Bounds>(29, "Bounds"),
      Kind<BoneWeight>(30, "BoneWeight"),
  };
  return kinds;
}

}  // namespace VEXL
