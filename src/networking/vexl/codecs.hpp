#pragma once
#include <cstdint>
#include <typeindex>

namespace VEXL {

struct IObjectSerializer;

// The plugged-in codec of a class, or of a tag; null when there is none.
IObjectSerializer* CodecOf(std::type_index type);
IObjectSerializer* CodecOf(uint8_t tag);
bool HasCodecs();

}  // namespace VEXL
