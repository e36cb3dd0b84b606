#pragma once
#include "engine/names.hpp"
#include "engine/object/object.hpp"
#include "system/names.hpp"
#include "system/text/server_key.hpp"

// Turns the text of a key into what a field shows. The text is built once, and again when it was given a new
// key or new variables, or when the language has changed.
class TextState {
 public:
  TextState(ParserDictionarySettings* dictionary, engine::Text* field, ServerKey key,
            TextVariables variables);
  virtual ~TextState();

  virtual std::string GetTextFromKey() const { return _key.GetTextFromKey(); }
  virtual bool IsKeyInvalid() const { return _key == ServerKey(); }
  virtual void LoadText() = 0;

  const std::string& Text() const { return _text; }
  const std::string& GetDefaultTextFromKey() const { return _key.Default; }
  void SetVariablesTo(TextVariables textVariables);
  void ChangeKey(ServerKey newKey);
  void SetText() const;  // into the field
  bool IsShown() const;  // nobody has written anything else into the field
  void ResetHasTextBeenLoaded() { _hasTextBeenLoaded = false; }

 protected:
  const std::string* FindWord(const std::string& word) const;  // in the dictionary, whatever its letter case

  engine::Ref<ParserDictionarySettings> _parserDictionarySettings;
  engine::Ref<engine::Text> _textPlaceholder;
  ServerKey _key;
  TextVariables _textVariables;
  bool _hasTextBeenLoaded = false;
  std::string _text;
};
