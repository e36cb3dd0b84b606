/*
 * Builds the shown text in a chain: the inputs of the key's text are numbered, the variables put
 * in, and then expressions and dictionary words replaced. Each step takes the whole text and hands
 * on a new one. The order matters, since variables are found by the numbers that ParseInputs
 * gives, and the choice of the variable for an expression depends on how many inputs are still
 * unfilled. LoadText runs the chain and lets the base class write the outcome into the field.
 */
#include "system/text/dynamic_text_state.hpp"

#include <algorithm>

#include "extension/runtime/ext_string.hpp"
#include "system/text/expression.hpp"

using namespace zolvek::extension::runtime;

void DynamicTextState::LoadText() {
  if (_hasTextBeenLoaded) return;
  _text.clear();
  // With an invalid key the field is emptied and the flag stays false, so the next call goes
  // through here again.
  if (!IsKeyInvalid()) {
    _text = ParseText(AddVariablesInText(ParseInputs(GetTextFromKey())));
    _hasTextBeenLoaded = true;
  }
  SetText();
}

std::vector<std::string> DynamicTextState::ParseTextWithBraces(const std::string& textToParse) {
  std::vector<std::string> tokens;
  bool inWord = false, inBracket = false;
  for (char c : textToParse) {
    // A blank separates only outside brackets: "Pour {X Y} [vorn]" gives "Pour", " ", "{X Y}", " "
    // and "[vorn]".
    bool opens = c == '[' || c == '{', closes = c == ']' || c == '}', separates = c == ' ' && !inBracket;
    if (!tokens.empty() && (closes || (inWord && !opens && !separates)))
      tokens.back() += c;
    else
      tokens.emplace_back(1, c);
    // A closing bracket ends its token, so in "{X}," the comma starts a new one.
    inWord = !closes && !separates;
    inBracket = inWord && (opens || inBracket);
  }
  return tokens;
}

std::string DynamicTextState::ParseInputs(const std::string& text) {
  std::string numbered;
  int inputs = 0;
  // The names inside the braces are dropped and only the position counts: "{X} pour {X}" becomes
  // "{0} pour {1}".
  for (const std::string& token : ParseTextWithBraces(text))
    numbered += token.starts_with('{') ? "{" + std::to_string(inputs++) + "}" : token;
  return numbered;
}

std::string DynamicTextState::AddVariablesInText(std::string text) const {
  if (_textVariables.empty()) return DeleteInputsInText(std::move(text));
  return WithVariables(std::move(text), _textVariables);
}

std::string DynamicTextState::DeleteInputsInText(std::string text) {
  // Looks only for pieces between blanks that are wholly in braces: a lone "{0}," stays, and the
  // blanks around a deleted input remain.
  for (const std::string& piece : ExtString::Split(text, " "))
    if (piece.starts_with('{') && piece.ends_with('}')) text = ExtString::ReplaceAll(text, piece, "");
  return text;
}

int DynamicTextState::NumberOfInputsInText(const std::string& text) {
  // The smaller of both counts, so that a brace without its partner is no input.
  return int(std::min(std::ranges::count(text, '{'), std::ranges::count(text, '}')));
}

// An ordinary word is none: there is a VALUE in "EVALUER", and in some players' names.
static bool IsExpression(const std::string& token) {
  return (token.starts_with('[') || token.starts_with('(')) && token.find("VALUE") != token.npos;
}

std::string DynamicTextState::ParseText(std::string text) const {
  // Inputs left over after the variables went in; with none left this is 0, and expressions
  // compute with the first variable.
  auto variable = size_t(NumberOfInputsInText(text));
  // The tokens are cut once, before the loop changes the text. ReplaceAll takes every occurrence,
  // so a repeated token is dealt with at its first turn.
  for (const std::string& token : ParseTextWithBraces(text)) {
    if (IsExpression(token))
      text = ExtString::ReplaceAll(text, token, ValueOf(token, variable));
    else if (auto* value = FindWord(token))
      text = ExtString::ReplaceAll(text, token, *value);
  }
  return text;
}

// An expression that can't be computed vanishes.
std::string DynamicTextState::ValueOf(const std::string& token, size_t variable) const {
  std::optional<int32_t> value;
  if (variable < _textVariables.size() && _textVariables[variable])
    value = CalculateValueFromStringValue(token, *_textVariables[variable]);
  return value ? std::to_string(*value) : "";
}

std::optional<int32_t> DynamicTextState::CalculateValueFromStringValue(std::string textToCompute,
                                                                       const std::string& variable) {
  // The variable goes in as text: "[VALUE*2]" with "5" becomes "[5*2]", then "5*2", then 10. With
  // "1 000" nothing comes out, as a blank can't stand inside a number.
  textToCompute = ExtString::ReplaceAll(textToCompute, "VALUE", variable);
  if (textToCompute.size() < 2) return {};
  return WholeValueOf(textToCompute.substr(1, textToCompute.size() - 2));  // without its brackets
}

std::string DynamicTextState::MakeOperationOnStringInput(const std::string& operatorS,
                                                         const std::string& operandS,
                                                         const std::string& input) {
  int64_t value = ExtString::ToInt(input, 1), operand = ExtString::ToInt(operandS, 1);
  if (operatorS == "/" && operand != 0) value /= operand;
  if (operatorS == "*") value *= operand;
  if (operatorS == "-") value -= operand;
  if (operatorS == "+") value += operand;
  return std::to_string(value);
}
