#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace engine {

std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(
    std::string_view text);  // line breaks are allowed; nothing when it is none

}  // namespace engine
