#pragma once
#include <string>
#include <string_view>

namespace VEXL {

// A standard bzip2 stream.
std::string Bzip2(std::string_view bytes);
// Exactly so many bytes of what the stream holds; throws when it is damaged or holds fewer.
std::string Bunzip2(std::string_view stream, size_t length);

}  // namespace VEXL
