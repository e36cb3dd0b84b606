#pragma once
#include <cstdint>
#include <map>
#include <typeindex>

#include "engine/object/object.hpp"

namespace VEXL {

struct IObjectSerializer;

// The plugged-in codec of a class, or of a tag; null when there is none.
IObjectSerializer* CodecOf(std::type_index type);
IObjectSerializer* CodecOf(uint8_t tag);
bool HasCodecs();

// Codecs that also write the records of the classes directly below their own, where these have none. A
// plug-in is not entered here on its own.
extern std::map<std::type_index, engine::Ref<IObjectSerializer>> BaseTypeEncoders;
IObjectSerializer* CodecOfBase(std::type_index base);

}  // namespace VEXL
