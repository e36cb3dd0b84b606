#pragma once
#include "engine/format/json.hpp"

// Whole numbers stay whole, as on the links and in the server. Throws for what is no JSON.
inline engine::Value Json(const std::string& text) {
  return engine::ParseJson(text, engine::JsonNumbers::Exact).value();
}
