#include "system/text/static_text_state.hpp"

#include "extension/runtime/ext_string.hpp"

using namespace zolvek::extension::runtime;

void StaticTextState::LoadText() {
  if (_hasTextBeenLoaded) return;
  if (IsKeyInvalid()) _key = ServerKey::EmptyServerKey();
  Parse();
  SetText();
  _hasTextBeenLoaded = true;
}

// Every second piece between two brackets stood inside a pair, if the text is well formed.
std::string StaticTextState::ParseText(std::string text) const {
  auto pieces = ExtString::Split(text, IDENTIFIERS_TO_SPLIT_ON);
  for (size_t i = 1; i + 1 < pieces.size(); ++i) {
    std::string word = i % 2 ? BEGIN_KEY_IDENTIFIER + pieces[i] + END_KEY_IDENTIFIER : pieces[i];
    if (auto* value = FindWord(word)) text = ExtString::ReplaceAll(text, word, *value);
  }
  return text;
}
