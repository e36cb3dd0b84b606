#pragma once
#include <cstdint>
#include <optional>
#include <string_view>

// What "2*(7-3)/5" comes to, without its fraction: numbers, + - * /, a leading minus and parentheses. Nothing
// when it is no such expression, or too large.
std::optional<int32_t> WholeValueOf(std::string_view expression);
