#pragma once
#include "system/text/text_state.hpp"

// Shows the text of a key as it is, except for the dictionary's words. Inputs stay as they are written.
class StaticTextState : public TextState {
 public:
  static constexpr char BEGIN_KEY_IDENTIFIER = '[', END_KEY_IDENTIFIER = ']';
  inline static const std::vector<char> IDENTIFIERS_TO_SPLIT_ON{BEGIN_KEY_IDENTIFIER, END_KEY_IDENTIFIER};

  using TextState::TextState;
  void LoadText() override;
  void Parse() { _text = ParseText(GetTextFromKey()); }
  std::string ParseText(std::string text) const;
};

// The same for a text that code gives in place of a key.
class HardStaticTextState final : public StaticTextState {
 public:
  using StaticTextState::StaticTextState;
  std::string GetTextFromKey() const override { return _key.Default; }
  bool IsKeyInvalid() const override { return false; }  // an empty text is one, too
};
