#pragma once
#include "engine/base/date.hpp"

namespace VEXL {

// 62 bits of ticks and 2 of the kind. A local time travels as UTC and arrives as the reader's local time.
int64_t ToBinaryDate(engine::DateTime date);
engine::DateTime FromBinaryDate(int64_t binary);  // throws on what is no date

}  // namespace VEXL
