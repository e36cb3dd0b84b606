#include "inhouse/gui/message_manager.hpp"

#include "engine/base/number_text.hpp"
#include "networking/vexl/ulog.hpp"
#include "networking/vexl/vexl_exceptions.hpp"

namespace VEXL {

using Line = std::vector<std::string>;

static Line SplitIntoColumns(const std::string& text, char splitter) {
  Line line(1);
  for (char letter : text) {
    if (letter == splitter)
      line.emplace_back();
    else
      line.back() += letter;
  }
  return line;
}

static UMessage::ButtonList ButtonsOf(const Line& line, MessageManager::Columns at) {
  UMessage::ButtonList buttons;
  for (int i = 0, count = engine::RequireInt(line.at(at.buttonsCount)); i < count; ++i) {
    UCommand command;
    command.target = line.at(at.commandTarget + 4 * i);
    command.member = line.at(at.commandMember + 4 * i);
    if (auto& argument = line.at(at.commandValue + 4 * i); !argument.empty()) command.parameters = {argument};
    buttons.push_back(std::make_shared<UMessageButton>(line.at(at.buttonLabel + 4 * i), command));
  }
  return buttons;
}

MessageManager::MessageTable MessageManager::ParseFromStrings(const std::vector<std::string>& strings,
                                                              Columns columns, char splitter) {
  MessageTable messages;
  for (const std::string& text : strings) {
    Line line = SplitIntoColumns(text, splitter);
    auto message = std::make_shared<UMessage>();
    message->text = line.at(columns.messageText);
    message->SetButtons(ButtonsOf(line, columns));
    if (!messages.try_emplace(engine::RequireInt(line.at(columns.messageNumber)), message).second)
      throw VexlExceptions("two messages have the number " + line[columns.messageNumber]);
  }
  return messages;
}

void MessageManager::AddMessages(const MessageTable& messages) {
  for (auto& [number, message] : messages) AddMessage(number, message);
}

void MessageManager::RemoveMessage(const Message& msg) {
  int32_t last = -1;
  for (auto& [number, message] : Messages)
    if (message == msg) last = number;
  if (last >= 0) Messages.erase(last);
}

void MessageManager::Show(int32_t messageKey) {
  if (Messages.contains(messageKey)) return Show(Messages.at(messageKey));
  ULog::Log("MessageManager: Messages not contains key " + std::to_string(messageKey));
}

void MessageManager::Show(std::string messageText, UMessage::ButtonList buttons, UMessageType messageType) {
  auto message = std::make_shared<UMessage>();
  message->text = std::move(messageText);
  message->messageType = messageType;
  message->SetButtons(std::move(buttons));
  Show(message);
}

}  // namespace VEXL
