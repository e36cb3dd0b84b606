#pragma once
#include <cstdint>

#include "system/text/text_state.hpp"

// Shows the text of a key with its variables: "Obtenir {X} pour {Y} [vorn] ?" has two inputs and a word of
// the dictionary, "[VALUE*2]" computes with the first variable.
class DynamicTextState final : public TextState {
 public:
  using TextState::TextState;
  void LoadText() override;

  // ---- the steps, in their order
  static std::string ParseInputs(const std::string& text);  // numbers the inputs: {0}, {1}
  std::string AddVariablesInText(std::string text) const;
  std::string ParseText(std::string text) const;  // computes, and replaces the dictionary's words

  static std::string DeleteInputsInText(std::string text);
  static int NumberOfInputsInText(const std::string& text);
  // Cuts a text into words, blanks, and whatever stands in brackets; put together they are the text again.
  static std::vector<std::string> ParseTextWithBraces(const std::string& textToParse);
  // Of "[VALUE*2]", for example. Nothing when it can't be computed.
  static std::optional<int32_t> CalculateValueFromStringValue(std::string textToCompute,
                                                              const std::string& variable);
  static std::string MakeOperationOnStringInput(const std::string& operatorS, const std::string& operandS,
                                                const std::string& input);

 private:
  std::string ValueOf(const std::string& token, size_t variable) const;
};
