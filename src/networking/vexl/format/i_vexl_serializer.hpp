#pragma once
#include <typeindex>

#include "engine/names.hpp"
#include "networking/vexl/format/byte_reader.hpp"
#include "networking/vexl/kinds/typed_collections.hpp"
#include "networking/vexl/managers/i_vexl_plugin.hpp"

namespace VEXL {

// What codecs write and read their contents with: any value, or the body of a collection without its tag.
struct IVexlSerializer {
  virtual ~IVexlSerializer();
  virtual void EncodeHashtable(std::string& bytes, const engine::ValueTable& table) = 0;
  virtual engine::Value DecodeHashtable(ByteReader& from) = 0;
  virtual void EncodeArray(std::string& bytes, const TypedArray& array) = 0;
  virtual engine::Value DecodeArray(ByteReader& from) = 0;
  virtual void EncodeArrayList(std::string& bytes, const engine::ValueList& list) = 0;
  virtual engine::Value DecodeArrayList(ByteReader& from) = 0;
  virtual void EncodeList(std::string& bytes, const TypedList& list) = 0;
  virtual engine::Value DecodeList(ByteReader& from) = 0;
  virtual void EncodeDictionary(std::string& bytes, const TypedDictionary& dictionary) = 0;
  virtual engine::Value DecodeDictionary(ByteReader& from) = 0;
  virtual void EncodeValue(std::string& bytes, const engine::Value& value) = 0;
  virtual engine::Value DecodeValue(ByteReader& from) = 0;
  // Bytes that grew out of fewer ones in the message. Throws when there are too many.
  virtual void CountUnpacked(size_t bytes) = 0;
  // An object that reading put into the scene. It goes again when the rest of the message can't be read.
  virtual void MadeInScene(engine::SceneObject& object) = 0;
};

// A plug-in of the type "USerialize".
struct ISerializePlugin : IVexlPlugin {};

// One that writes and reads the objects of one class under a tag of its own.
struct IObjectSerializer : ISerializePlugin {
  virtual std::type_index ObjectType() const = 0;  // the value's class, derived from engine::ValueObject
  virtual uint8_t ObjectCode() const = 0;
  virtual std::string ObjectEncode(const engine::Value& source,
                                   IVexlSerializer& serializer) = 0;                      // with the tag
  virtual engine::Value ObjectDecode(ByteReader& from, IVexlSerializer& serializer) = 0;  // after the tag
};

}  // namespace VEXL
