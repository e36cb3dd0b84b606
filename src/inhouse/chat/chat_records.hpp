#pragma once
#include "engine/base/ordered_map.hpp"
#include "engine/render/texture.hpp"
#include "networking/vexl/kinds/class_info.hpp"

namespace VEXL {

struct ChatMessageType {
  static constexpr const char *Message = "Message", *Service = "Service";
};

struct ChatMessage : Record {
  int32_t id = 0;  // on its way to the server: of the newest message that we have
  std::string msg;
  int32_t userId = 0;
  std::string messageType = "message";
  // These aren't sent.
  std::string senderName;
  engine::Color color;
  std::string style = "Label";

  const ClassInfo& Class() const override;
};

struct ChatUser : Record {
  int32_t id = 0;
  std::string name;

  const std::string& IconUrl() const { return _iconUrl; }
  void SetIconUrl(const std::string& url);  // an empty one is ignored
  const std::shared_ptr<engine::Texture>& Icon() const { return _icon; }
  void OnLoadIcon(const engine::Value& ico);
  const ClassInfo& Class() const override;

 private:
  std::string _iconUrl;
  std::shared_ptr<engine::Texture> _icon;
};

struct ChatRoom : Record {
  ChatRoom() = default;
  explicit ChatRoom(std::string roomName) : RoomName(std::move(roomName)) {}

  int32_t Id = 0;
  std::string RoomName;
  int32_t MaxLines = 19;
  engine::OrderedMap<int32_t, ChatMessage> Messages;
  engine::OrderedMap<int32_t, ChatUser> Users;

  void AddUser(const ChatUser& newUser);
  void RemoveUser(int32_t uid) { Users.erase(uid); }
  void AddMessage(const ChatMessage& newMessage);  // that of an unknown user waits for them
  const ClassInfo& Class() const override;

 private:
  engine::Value MessagesValue() const;
  engine::Value UsersValue() const;
  void SetMessagesValue(const engine::Value& messages);
  void SetUsersValue(const engine::Value& users);

  std::vector<ChatMessage> _messagesUnknowUsers;
};

void RegisterChatRecords();  // with the binary format
engine::OrderedMap<int32_t, ChatUser> UsersOf(const engine::Value& dictionary);

}  // namespace VEXL
