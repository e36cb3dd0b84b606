#pragma once
#include <string>
#include <string_view>

namespace VEXL {

enum class HexCase { Upper, Lower };

// Bytes as pairs of hexadecimal digits with a separator between them, and back. Text that is no such form
// throws.
std::string HexText(std::string_view bytes, std::string_view splitter, HexCase letters = HexCase::Upper);
std::string BytesOfHexText(std::string_view text, std::string_view splitter);

}  // namespace VEXL
