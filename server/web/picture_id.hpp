#pragma once
#include <string>

#include "engine/base/number_text.hpp"

namespace server {

// The id that a recipe is given for a file: the number in its name, or one that is made of its letters.
inline int PictureIdOf(const std::string& file) {
  std::string name = file.substr(0, file.find('.'));
  if (auto number = engine::ParseInt(name); number && *number >= 0) return *number;
  int number = 0;
  for (char letter : name) number = (number * 31 + uint8_t(letter)) % 9973;
  return number;
}

}  // namespace server
