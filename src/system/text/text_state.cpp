/*
 * Holds what the kinds of text state share: key, variables, the built text and the mark that it is
 * loaded. Changing the key or the variables only clears the mark; the field keeps its words until
 * LoadText runs.
 */
#include "system/text/text_state.hpp"

#include "engine/base/unicode.hpp"
#include "engine/ui/text.hpp"
#include "extension/runtime/ext_string.hpp"
#include "system/text/parser_dictionary_settings.hpp"

using zolvek::extension::runtime::ExtString::ReplaceAll;

// Starts with the words already in the field, so that IsShown can hold before the first load.
TextState::TextState(ParserDictionarySettings* dictionary, engine::Text* field, ServerKey key,
                     TextVariables variables)
    : _parserDictionarySettings(dictionary),
      _textPlaceholder(field),
      _key(std::move(key)),
      _textVariables(std::move(variables)),
      _text(field ? field->GetText() : "") {}

TextState::~TextState() = default;

void TextState::SetVariablesTo(TextVariables textVariables) {
  _textVariables = std::move(textVariables);
  _hasTextBeenLoaded = false;
}

void TextState::ChangeKey(ServerKey newKey) {
  _key = std::move(newKey);
  _hasTextBeenLoaded = false;
}

// The servers write a line break as a backslash and an n.
static std::string WithLineBreaks(const std::string& text) {
  return ReplaceAll(text, "\\n", "\n");
}

void TextState::SetText() const {
  _textPlaceholder->SetText(WithLineBreaks(_text));
}

bool TextState::IsShown() const {
  // Compares with line breaks put in, since SetText writes that form while _text keeps the raw
  // one.
  return _textPlaceholder->GetText() == WithLineBreaks(_text);
}

const std::string* TextState::FindWord(const std::string& word) const {
  return _parserDictionarySettings->GetValueFromKey(engine::ToLower(word));
}
