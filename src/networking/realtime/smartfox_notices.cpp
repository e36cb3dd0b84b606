#include "networking/realtime/smartfox_notices.hpp"

#include <map>

#include "networking/realtime/zone_records.hpp"

namespace AshvarKradel::Networking::Smartfox {

using engine::Value;
using Raise = std::function<void(SmartfoxEvents&, const Value&)>;

// One reader for each kind of argument.
static void Read(const Value& value, int& number) {
  number = value.AsInt();
}
static void Read(const Value& value, bool& flag) {
  flag = value.AsBool();
}
static void Read(const Value& value, std::string& text) {
  text = value.AsText();
}
static void Read(const Value& value, Value& any) {
  any = value;
}
template <class Record>
static auto Read(const Value& value, Record& record) -> decltype(record = Record::Read(value), void()) {
  record = Record::Read(value);
}
template <class T>
static void Read(const Value& value, std::vector<T>& list) {
  for (const Value& element : value.AsList()) Read(element, list.emplace_back());
}
template <class T>
static std::decay_t<T> As(const Value& value) {
  std::decay_t<T> argument{};
  Read(value, argument);
  return argument;
}

// The event's arguments lie in the notice under these names.
template <class... Args, class... Names>
static Raise With(engine::Event<Args...> SmartfoxEvents::*event, Names... names) {
  return [=](SmartfoxEvents& events, const Value& notice) {
    (void)notice;
    (events.*event)(As<Args>(notice[names])...);
  };
}

static const std::map<std::string, Raise>& Notices() {
  using Events = SmartfoxEvents;
  static const std::map<std::string, Raise> notices = {
      {"publicMessage", With(&Events::OnPublicMessage, "message", "sender", "room")},
      {"privateMessage", With(&Events::OnPrivateMessage, "message", "sender", "room", "userId")},
      {"debugMessage", With(&Events::OnDebugMessage, "message")},
      {"adminMessage", With(&Events::OnAdminMessage, "message")},
      {"moderatorMessage", With(&Events::OnModeratorMessage, "message", "sender")},
      {"object", With(&Events::OnObjectReceived, "object", "sender")},
      {"buddyList", With(&Events::OnBuddyList, "buddies")},
      {"buddyListError", With(&Events::OnBuddyListError, "errorMessage")},
      {"buddyListUpdate", With(&Events::OnBuddyListUpdate, "buddy")},
      {"buddyPermissionRequest", With(&Events::OnBuddyPermissionRequest, "sender", "message")},
      {"buddyRoom", With(&Events::OnBuddyRoom, "rooms")},
      {"configLoadFailure", With(&Events::OnConfigLoadFailure, "message")},
      {"configLoadSuccess", With(&Events::OnConfigLoadSuccess)},
      {"randomKey", With(&Events::OnRandomKey, "key")},
      {"roundTrip", With(&Events::OnRoundTripResponse, "lagValue")},
      {"createRoomError", With(&Events::OnCreateRoomError, "errorMessage")},
      {"joinRoomError", With(&Events::OnJoinRoomError, "errorMessage")},
      {"joinRoom", With(&Events::OnJoinRoom, "room")},
      {"roomAdded", With(&Events::OnRoomAdded, "room")},
      {"roomDeleted", With(&Events::OnRoomDeleted, "room")},
      {"userCountChange", With(&Events::OnUserCountChange, "room")},
      {"roomLeft", With(&Events::OnRoomLeft, "room")},
      {"roomVariables", With(&Events::OnRoomVariableUpdate, "room", "changed")},
      {"playerSwitched", With(&Events::OnPlayerSwitched, "success", "id", "room")},
      {"spectatorSwitched", With(&Events::OnSpectatorSwitched, "success", "id", "room")},
      {"userEnterRoom", With(&Events::OnUserEnterRoom, "room", "user")},
      {"userLeaveRoom",
       [](Events& events, const Value& notice) {
         const User user = User::Read(notice["user"]);
         events.OnUserLeaveRoom(notice["room"].AsInt(), user.Id, user.Name);
       }},
  };
  return notices;
}

void ForwardNotice(SmartfoxEvents& events, const std::string& kind, const Value& notice) {
  auto found = Notices().find(kind);
  if (found != Notices().end()) found->second(events, notice);
}

}  // namespace AshvarKradel::Networking::Smartfox
