#pragma once
#include <string_view>

#include "engine/base/value.hpp"

// The files in which the older client kept small values: a header, then keys and values in AMF 3.
namespace SharedObjectParser {

// Of what comes twice the last one counts; kinds that the older client never used are left out. A damaged
// file gives nothing at all.
engine::ValueTable Parse(std::string_view bytes);

}  // namespace SharedObjectParser
