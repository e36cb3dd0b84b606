#pragma once
#include <string_view>

#include "engine/names.hpp"

namespace skin {

// A text that players read: its key, and the French shown until the server's texts are there.
struct Words {
  const char* key = "";
  const char* french = "";
  bool operator==(const Words& other) const {
    return std::string_view(key) == other.key && std::string_view(french) == other.french;
  }
};

// Shows the words; the text system puts its own in place, which follows the language.
using ShowWords = void (*)(engine::Text*, const Words&);
void SetWordsShower(ShowWords show);
void Show(engine::Text* text, const Words& words);

}  // namespace skin
