#pragma once
#include "engine/base/ordered_map.hpp"
#include "inhouse/gui/umessage.hpp"
#include "inhouse/manager.hpp"

namespace VEXL {

// Keeps messages by their numbers, and tells whoever shows them.
class MessageManager : public Manager<MessageManager> {
 public:
  using Message = std::shared_ptr<UMessage>;
  using MessageTable = engine::OrderedMap<int32_t, Message>;
  engine::Event<Message> OnMessageStart, OnMessageEnd;

  // Where things stand in a line. Each further button is four columns on.
  struct Columns {
    int messageNumber = 0, messageText = 1, buttonsCount = 2;
    int buttonLabel = 3, commandTarget = 4, commandMember = 5, commandValue = 6;
  };
  // One message for each line; throws when a line is too short or a number is none or taken.
  static MessageTable ParseFromStrings(const std::vector<std::string>& strings, Columns columns,
                                       char splitter);

  MessageTable& GetMessages() { return Messages; }
  void AddMessage(int32_t messageKey, Message msg) { Messages[messageKey] = std::move(msg); }
  void AddMessages(const MessageTable& messages);
  void RemoveMessage(int32_t messageKey) { Messages.erase(messageKey); }
  void RemoveMessage(const Message& msg);
  void ClearMessages() { Messages.clear(); }

  void Show(Message message) { OnMessageStart(std::move(message)); }
  void Show(int32_t messageKey);
  void Show(std::string messageText, UMessage::ButtonList buttons = {},
            UMessageType messageType = UMessageType::Alert);
  void HideEvent(Message message) { OnMessageEnd(std::move(message)); }

 private:
  MessageTable Messages;
};

}  // namespace VEXL
