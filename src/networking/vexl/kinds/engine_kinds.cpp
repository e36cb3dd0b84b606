#include "networking/vexl/kinds/engine_kinds.hpp"

#include <span>

#include "networking/vexl/kinds/engine_bodies.hpp"

namespace VEXL {

using engine::Value;

template <class Held>
static const void* Pointer(const Held& held) {
  return held.get();
}
static const void* Pointer(const std::shared_ptr<engine::Texture>& texture) {
  return texture && !texture->IsDestroyed() ? texture.get() : nullptr;
}

template <class Held, auto kWrite>
static EngineKind Kind(uint8_t tag, Value (*read)(ByteReader&, IVexlSerializer&)) {
  return {tag, typeid(Boxed<Held>), [](const Value& value) { return Pointer(Unbox<Held>(value)); },
          [](std::string& bytes, const Value& value, IVexlSerializer& serializer) {
            kWrite(bytes, *Unbox<Held>(value), serializer);
          },
          read};
}

static std::span<const EngineKind> Kinds() {
  static const EngineKind kinds[] = {
      Kind<std::shared_ptr<engine::Mesh>, EncodeMesh>(22, DecodeMesh),
      Kind<std::shared_ptr<engine::Texture>, EncodeTexture2D>(23, DecodeTexture2D),
      Kind<std::shared_ptr<PhysicMaterial>, EncodePhysicMaterial>(24, DecodePhysicMaterial),
      Kind<engine::Ref<engine::SceneObject>, EncodeSceneObject>(25, DecodeSceneObject),
      Kind<std::shared_ptr<Material>, EncodeMaterial>(26, DecodeMaterial),
      Kind<std::shared_ptr<TerrainData>, EncodeTerrainData>(27, DecodeTerrainData),
      Kind<std::shared_ptr<engine::Sprite>, EncodeSprite>(0, nullptr),  // the null tag: it reads as nothing
  };
  return kinds;
}

const EngineKind* EngineKindOf(const engine::ValueObject& object) {
  for (const EngineKind& kind : Kinds())
    if (kind.type == typeid(object)) return &kind;
  return nullptr;
}

const EngineKind* EngineKindOf(uint8_t tag) {
  for (const EngineKind& kind : Kinds())
    if (kind.tag == tag) return &kind;
  return nullptr;
}

const void* IdentityOf(const Value& value) {
  if (value.IsList()) return &value.AsList();
  if (value.IsTable()) return &value.AsTable();
  auto* object = value.Object<engine::ValueObject>();
  const EngineKind* kind = object ? EngineKindOf(*object) : nullptr;
  return kind ? kind->identity(value) : object;
}

}  // namespace VEXL
