#pragma once
#include <string>
#include <string_view>

#include "engine/base/math.hpp"

namespace VEXL {

enum class HexCase { Upper, Lower };

// Bytes as pairs of hexadecimal digits with a separator between them, and back. Text that is no such form
// throws.
std::string HexText(std::string_view bytes, std::string_view splitter, HexCase letters = HexCase::Upper);
std::string DecodeBytes(std::string_view text, std::string_view splitter = "");

// "1.5;2;-3", or "1,5;2;-3": a point and a comma are both the decimal sign. What follows the last
// number is passed over; too few numbers throw.
engine::Vector3 ParseVector3(std::string_view text, char splitter = ';');
engine::Quaternion ParseQuaternion(std::string_view text, char splitter = ';');  // x, y, z, w

}  // namespace VEXL
