#pragma once
#include <optional>
#include <string>

#include "engine/base/value.hpp"

// How large replies of the fight server travel.
struct Compression {
  static std::optional<std::string> ZipJSON(const engine::Value& jsn);    // gzip bytes
  static std::optional<std::string> UnZip(const std::string& byteArray);  // nothing when they are damaged
};
