/*
 * Keeps the codecs in maps, by class for writing and by tag for reading. PluginHandler enters a
 * codec in both and PluginRemove erases it from both, so the two must change together; neither
 * touches the map for base classes.
 */
#include "networking/vexl/format/codecs.hpp"

#include <stdexcept>

#include "networking/vexl/format/serializer.hpp"

namespace VEXL {

using Codec = engine::Ref<IObjectSerializer>;
static std::map<std::type_index, Codec> TypeEncoders;
static std::map<uint8_t, Codec> TypeDecoders;
std::map<std::type_index, Codec> BaseTypeEncoders;

template <class Key>
static IObjectSerializer* Find(const std::map<Key, Codec>& codecs, const Key& key) {
  auto found = codecs.find(key);
  return found == codecs.end() ? nullptr : found->second.get();
}

IObjectSerializer* CodecOf(std::type_index type) {
  return Find(TypeEncoders, type);
}
IObjectSerializer* CodecOf(uint8_t tag) {
  return Find(TypeDecoders, tag);
}
IObjectSerializer* CodecOfBase(std::type_index base) {
  return Find(BaseTypeEncoders, base);
}
bool HasCodecs() {
  return !TypeDecoders.empty();
}

bool Serializer::PluginHandler(IVexlPlugin& plugin) {
  // The reference cast throws std::bad_cast for a plug-in that is no ISerializePlugin; one that is
  // no IObjectSerializer is accepted without being registered.
  auto* codec = dynamic_cast<IObjectSerializer*>(&dynamic_cast<ISerializePlugin&>(plugin));
  if (!codec) return true;
  // Both maps are asked before either changes, so a refusal leaves no half-registered codec.
  if (CodecOf(codec->ObjectType()) || CodecOf(codec->ObjectCode()))
    throw std::runtime_error("a codec for this class or code is registered already");
  TypeEncoders[codec->ObjectType()] = codec;
  TypeDecoders[codec->ObjectCode()] = codec;
  return true;
}

bool Serializer::PluginRemove(IVexlPlugin& plugin) {
  if (auto* codec = dynamic_cast<IObjectSerializer*>(&plugin)) {
    TypeEncoders.erase(codec->ObjectType());
    TypeDecoders.erase(codec->ObjectCode());
  }
  return true;
}

}  // namespace VEXL
