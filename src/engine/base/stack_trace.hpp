#pragma once
#include <string>

namespace engine {

// The calls that have led here, the latest first, one a line. Where a line has no name,
// "addr2line -fCe ashvar_kradel PLACE" tells it.
std::string StackTrace();

}  // namespace engine
