#include "ui/shared/fields/inputfield_option.hpp"

#include "engine/base/unicode.hpp"
#include "system/text/text_parser.hpp"

namespace zolvek::ui::optionInfos {

static constexpr int kShortestPassword = 4;

void InputfieldOption::Build(const ServerKey& serverKeyText, InputfieldType inputfieldType) {
  _textParser->ChangeDynamicKeyAndLoad(serverKeyText);
  _inputfieldType = inputfieldType;
}

bool InputfieldEmailOption::IsInputValid() {
  size_t at = RetrieveInputText().rfind('@'), dot = RetrieveInputText().rfind('.');
  if (dot != std::string::npos && at < dot) return true;
  _inputFields->OpenInvalidEmailPopup();
  return false;
}

bool InputfieldPasswordOption::IsInputValid() {
  if (engine::CountLetters(RetrieveInputText()) >= kShortestPassword) return true;
  _inputFields->OpenNewPasswordInvalidPopup();
  return false;
}

bool InputfieldUsernameOption::IsInputValid() {
  if (engine::CountLetters(RetrieveInputText()) >= kShortestNickname) return true;
  _inputFields->OpenInvaliedPseudoLenghtPopup();
  return false;
}

void InputfieldsValidator::ValidateInputfields() {
  IsAllInputfieldsValid =
      std::ranges::all_of(_inputfieldsOption, [](auto& option) { return option->IsInputValid(); });
}

engine::InputField* InputfieldsValidator::Connect(InputfieldOption* option, engine::InputField* field) {
  option->_inputFields = Get<InputFields>();
  option->_inputText = field;
  option->_textParser = field->_placeholder->Get<TextParser>();
  _inputfieldsOption.push_back(option);
  return field;
}

}  // namespace zolvek::ui::optionInfos
