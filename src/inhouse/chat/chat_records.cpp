#include "inhouse/chat/chat_records.hpp"

#include "inhouse/replies.hpp"
#include "networking/vexl/kinds/typed_collections.hpp"
#include "networking/vexl/kinds/types.hpp"

namespace VEXL {

using engine::Value;

template <class T>
static engine::OrderedMap<int32_t, T> RecordsOf(const Value& dictionary) {
  engine::OrderedMap<int32_t, T> records;
  for (auto& [id, value] : EntriesOf(dictionary))
    if (T* record = value.template Object<T>()) records[IntOf(id)] = *record;
  return records;
}

template <class T>
static Value DictionaryOf(const engine::OrderedMap<int32_t, T>& records) {
  engine::ValueTable entries;
  for (auto& [id, record] : records) entries.Set(id, RecordValue(record));
  return RecordValue(TypedDictionary("int32", T().Class().name, std::move(entries)));
}

engine::OrderedMap<int32_t, ChatUser> UsersOf(const Value& dictionary) {
  return RecordsOf<ChatUser>(dictionary);
}

void RegisterChatRecords() {
  RegisterType(ChatMessage().Class());
  RegisterType(ChatUser().Class());
  RegisterType(ChatRoom().Class());
}

const ClassInfo& ChatMessage::Class() const {
  static const ClassInfo info = Describe<ChatMessage>("VEXL.ChatMessage")
                                    .Field("id", &ChatMessage::id)
                                    .Field("msg", &ChatMessage::msg)
                                    .Field("userId", &ChatMessage::userId)
                                    .Field("messageType", &ChatMessage::messageType);
  return info;
}

void ChatUser::SetIconUrl(const std::string& url) {
  if (!url.empty()) _iconUrl = url;
}

void ChatUser::OnLoadIcon(const Value& ico) {
  if (auto* texture = Peek<std::shared_ptr<engine::Texture>>(ico)) _icon = *texture;
}

const ClassInfo& ChatUser::Class() const {
  static const ClassInfo info = Describe<ChatUser>("VEXL.ChatUser")
                                    .Field("id", &ChatUser::id)
                                    .Field("name", &ChatUser::name)
                                    .Property("iconUrl", &ChatUser::IconUrl, &ChatUser::SetIconUrl);
  return info;
}

void ChatRoom::AddUser(const ChatUser& newUser) {
  Users[newUser.id] = newUser;
  for (const ChatMessage& waiting : std::exchange(_messagesUnknowUsers, {})) AddMessage(waiting);
}

void ChatRoom::AddMessage(const ChatMessage& newMessage) {
  if (Users.contains(newMessage.userId))
    Messages[newMessage.id] = newMessage;
  else
    _messagesUnknowUsers.push_back(newMessage);
}

Value ChatRoom::MessagesValue() const {
  return DictionaryOf(Messages);
}

Value ChatRoom::UsersValue() const {
  return DictionaryOf(Users);
}

void ChatRoom::SetMessagesValue(const Value& messages) {
  Messages = RecordsOf<ChatMessage>(messages);
}

void ChatRoom::SetUsersValue(const Value& users) {
  Users = UsersOf(users);
}

const ClassInfo& ChatRoom::Class() const {
  static const ClassInfo info =
      Describe<ChatRoom>("VEXL.ChatRoom")
          .Field("Id", &ChatRoom::Id)
          .Field("RoomName", &ChatRoom::RoomName)
          .Field("MaxLines", &ChatRoom::MaxLines)
          .Property("Messages", &ChatRoom::MessagesValue, &ChatRoom::SetMessagesValue)
          .Property("Users", &ChatRoom::UsersValue, &ChatRoom::SetUsersValue);
  return info;
}

}  // namespace VEXL
