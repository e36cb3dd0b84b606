#pragma once
#include "skin/controls/field.hpp"
#include "system/names.hpp"
#include "ui/shared/fields/input_fields.hpp"

namespace zolvek::ui::optionInfos {

enum class InputfieldType { OTHER = 0, PASSWORD = 1, USERNAME = 2, EMAIL = 3 };

inline constexpr int kShortestNickname = 2, kLongestNickname = 20;

// Stands beside a field and knows what may be typed into it.
class InputfieldOption : public engine::Component {
 public:
  // set in the scene
  engine::Ref<InputFields> _inputFields;
  engine::Ref<engine::InputField> _inputText;
  engine::Ref<TextParser> _textParser;  // of the hint
  InputfieldType _inputfieldType = InputfieldType::OTHER;

  void Build(const ServerKey& serverKeyText, InputfieldType inputfieldType);
  const std::string& RetrieveInputText() const { return _inputText->GetText(); }
  virtual bool IsInputValid() = 0;  // tells the player when it is not
};

struct InputfieldEmailOption final : InputfieldOption {
  InputfieldEmailOption() { _inputfieldType = InputfieldType::EMAIL; }
  bool IsInputValid() override;
};

struct InputfieldPasswordOption final : InputfieldOption {
  InputfieldPasswordOption() { _inputfieldType = InputfieldType::PASSWORD; }
  bool IsInputValid() override;
};

struct InputfieldUsernameOption final : InputfieldOption {
  InputfieldUsernameOption() { _inputfieldType = InputfieldType::USERNAME; }
  bool IsInputValid() override;
};

struct InputfieldOtherOption final : InputfieldOption {
  bool IsInputValid() override { return false; }
  void OpenSpecificPopupInfo() {}
};

// Checks a page's fields in their order, up to the first that is wrong.
class InputfieldsValidator : public engine::Component {
 public:
  std::vector<engine::Ref<InputfieldOption>> _inputfieldsOption;  // set in the scene
  bool IsAllInputfieldsValid = false;

  void ValidateInputfields();

  // For the scene: this field is checked next. Its page's InputFields stand on the validator's object.
  template <class Option>
  engine::InputField* Check(const skin::TextField& field) {
    return Connect(field->Owner()->Add<Option>(), field.input);
  }

 private:
  engine::InputField* Connect(InputfieldOption* option, engine::InputField* field);
};

// For the scene of a page with checked fields.
template <class Fields, class Controller>
InputfieldsValidator* AddValidator(Controller* controller) {
  engine::Add<Fields>(controller)->_controller = controller;
  return engine::Add<InputfieldsValidator>(controller);
}

}  // namespace zolvek::ui::optionInfos
