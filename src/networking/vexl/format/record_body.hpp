#pragma once
#include "networking/vexl/format/i_vexl_serializer.hpp"

namespace VEXL {

struct Record;

// A record by its class's name and the names of its members. Only registered classes are made from a message,
// and only the members that they list are set.
void EncodeRecord(std::string& bytes, const Record& record, IVexlSerializer& serializer);
engine::Value DecodeRecord(ByteReader& from, IVexlSerializer& serializer);

}  // namespace VEXL
