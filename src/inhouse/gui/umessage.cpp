#include "inhouse/gui/umessage.hpp"

#include "engine/base/number_text.hpp"
#include "inhouse/commands/command_manager.hpp"

namespace VEXL {

UMessageButton::UMessageButton(std::string buttonLabel, OnButton callbackFunction,
                               engine::Value callbackValue)
    : label(std::move(buttonLabel)), callback(std::move(callbackFunction)), value(std::move(callbackValue)) {}

UMessageButton::UMessageButton(std::string buttonLabel, UCommand ucommand)
    : label(std::move(buttonLabel)), command(std::move(ucommand)) {}

void UMessageButton::Click() {
  if (command) CommandManager::Instance().Execute(*command);
  callback(value);
  onEvent({UEventType::CLICK, this, this, value});
}

std::string UMessageButton::ToString() const {
  return "UMessageButton label: " + label + " value: " + engine::TextForm(value);
}

void UMessage::SetButtons(ButtonList buttons) {
  _buttons = std::move(buttons);
  for (auto& button : _buttons) button->onEvent.Add(this, &UMessage::OnChildEvent);
}

std::string UMessage::ToString() const {
  constexpr const char* kTypes[] = {"Message", "Alert", "Warning", "Query", "Error", "Dialog", "Splash"};
  std::string all = "UMessage text: " + text + " type: " + kTypes[int(messageType)] + " ;";
  for (auto& button : _buttons) all += " " + button->ToString() + " ; ";
  return all;
}

}  // namespace VEXL
