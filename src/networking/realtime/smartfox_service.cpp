#include "networking/realtime/smartfox_service.hpp"

#include <stdexcept>

#include "engine/base/number_text.hpp"
#include "engine/format/base64.hpp"
#include "engine/format/json.hpp"
#include "networking/realtime/compression.hpp"
#include "networking/realtime/notice_methods.hpp"
#include "networking/realtime/smartfox_notices.hpp"
#include "system/config/config_site.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/registry/registry.hpp"

namespace AshvarKradel::Networking::Smartfox {

using engine::Value;
using engine::ValueTable;
using Text = const std::string&;

static const char* const kDefaultRoom = "default";
static const char* const kHttpPath = "/fight";
static constexpr int kUsualHttpPort = 443;

void SmartfoxService::OnInitialize() {
  _client.WatchesServer = true;
  _client._connection.Add(this, &SmartfoxService::OnClientConnection);
  _client._end.Add(this, &SmartfoxService::OnClientEnd);
  _client._notice.Add(this, &SmartfoxService::OnClientNotice);
  zolvek::system::Register<ISmartfoxService, SmartfoxService>(this);
}

// ---- the connection

// The way over HTTP uses the same port as the site's pages.
static int HttpPort() {
  std::string root = zolvek::system::Get<GameProfileSetup>()->Profile().url_root;
  size_t end = root.find('/', root.find("//") + 2), port = root.rfind(':', end) + 1;
  return engine::ParseInt(root.substr(port, end - port)).value_or(kUsualHttpPort);
}

void SmartfoxService::Connect() {
  if (IsConnected() || IsConnecting())
    throw std::logic_error("Illegal state, already connected or connecting");
  _isLogged = _isLogging = false;
  _client.Connect({Host, Port, SmartConnect ? HttpPort() : 0, kHttpPath});
}

void SmartfoxService::Disconnect(bool intentionalDisconnect) {
  _client.Disconnect(intentionalDisconnect);
  _isLogging = false;
}

void SmartfoxService::Login(Text zone, Text nickname, Text password) {
  if (_isLogged || _isLogging) throw std::logic_error("Illegal state, already logged or logging");
  _isLogging = true;
  _client.Login(zone, nickname, password);
}

void SmartfoxService::OnClientConnection(bool success, Text error) {
  OnConnection(success, error);
}

// The fight tells a player who leaves from a connection that breaks by which of the two is raised.
void SmartfoxService::OnClientEnd(bool intentional, Text /*error*/) {
  _isLogged = _isLogging = false;
  (intentional ? OnConnectionError : OnConnectionLost)(intentional);
}

void SmartfoxService::EndLogin(bool success, Text name, Text error) {
  _isLogged = success;
  _isLogging = false;
  OnLogin(success, name, error);
}

// ---- sending

std::shared_ptr<Room> SmartfoxService::Choose(const RoomChoice& choice) const {
  if (auto* id = std::get_if<int>(&choice)) return _client.FindRoom(*id);
  if (auto* name = std::get_if<std::string>(&choice)) return _client.FindRoom(*name);
  return _client.ActiveRoom();
}

bool SmartfoxService::Send(Text moduleName, Text cmd, const Value& args, const char* format,
                           const RoomChoice& choice) {
  auto room = Choose(choice);
  if (!room) room = _client.ActiveRoom();
  if (!room) return false;
  _client.SendCommand(cmd, args, room.get(), {{"module", moduleName}, {"format", format}});
  _lastCommandSentTime = engine::Now().realTime;
  return true;
}

void SmartfoxService::SendCommandString(Text moduleName, Text cmd, engine::ValueList args, RoomChoice room) {
  Value list(std::move(args));
  if (Send(moduleName, cmd, list, "str", room)) OnCommandStringSent(cmd, list);
}

void SmartfoxService::SendCommandJson(Text moduleName, Text cmd, ValueTable args, RoomChoice room) {
  Value table(std::move(args));
  if (Send(moduleName, cmd, table, "json", room)) OnCommandJsonSent(cmd, table);
}

void SmartfoxService::SendCommandXml(Text moduleName, Text cmd, ValueTable args, RoomChoice room) {
  Value table(std::move(args));
  if (Send(moduleName, cmd, table, "xml", room)) OnCommandXmlSent(cmd, table);
}

// ---- what the client tells

void SmartfoxService::OnClientNotice(Text kind, const Value& notice) {
  static const NoticeMethods<SmartfoxService> listeners = {
      {"extension", &SmartfoxService::OnExtensionReply},
      {"login", &SmartfoxService::OnClientLogin},
      {"loginError", &SmartfoxService::OnClientLoginError},
      {"logout", &SmartfoxService::OnClientLogout},
      {"roomList", &SmartfoxService::OnClientRoomList},
      {"userVariables", &SmartfoxService::OnClientUserVariables},
  };
  if (kind == "unreadable") return OnCommandLost("");
  try {
    if (!listeners.Call(this, kind, notice)) ForwardNotice(*this, kind, notice);
  } catch (const std::exception& error) {
    // What the server says wrongly is lost, and the link goes on.
    std::string command = engine::TextForm(notice["payload"]["_cmd"]);
    engine::LogWarning("The fight server's " + kind + " \"" + command + "\" can't be read: " + error.what());
    if (kind == "extension") OnCommandLost(command);
  }
}

void SmartfoxService::OnClientLogin(const Value&) {
  EndLogin(true, _client.Me.Name, "");
}

void SmartfoxService::OnClientLoginError(const Value& notice) {
  EndLogin(false, "", notice["errorMessage"].AsText());
}

void SmartfoxService::OnClientLogout(const Value&) {
  _isLogged = _isLogging = false;
  OnLogout();
}

void SmartfoxService::OnClientRoomList(const Value& notice) {
  if (AutoJoinDefaultRoom && !_client.ActiveRoom()) _client.JoinRoom(kDefaultRoom);
  std::vector<Room> rooms;
  for (const Value& room : notice["rooms"].AsList()) rooms.push_back(Room::Read(room));
  OnRoomListUpdate(rooms);
}

void SmartfoxService::OnClientUserVariables(const Value& notice) {
  User user = User::Read(notice["user"]);
  auto known = _userVariables.find(user.Id);
  if (known != _userVariables.end()) Merge(known->second, notice["changed"]);
  OnUserVariablesUpdate(user, notice["changed"]);
}

// ---- replies of the server's extensions

// "command%something%argument%argument"
static std::vector<std::string> Split(Text payload) {
  std::vector<std::string> pieces;
  for (size_t begin = 0, end; begin <= payload.size(); begin = end + 1) {
    end = std::min(payload.find('%', begin), payload.size());
    pieces.push_back(payload.substr(begin, end - begin));
  }
  return pieces;
}

static Value Inflate(const Value& reply) {
  auto bytes = engine::FromBase64(reply["compressed_data"].AsText());
  auto text = bytes ? Compression::UnZip(*bytes) : std::nullopt;
  auto json = text ? engine::ParseJson(*text, engine::JsonNumbers::Exact) : std::nullopt;
  if (!json) throw std::runtime_error("the compressed reply is damaged");
  return *json;
}

void SmartfoxService::OnExtensionReply(const Value& notice) {
  _lastCommandReceivedTime = engine::Now().realTime;
  const std::string& format = notice["format"].AsText();
  const Value& payload = notice["payload"];
  if (format == "str") {
    std::vector<std::string> pieces = Split(payload.AsText());
    if (pieces.size() >= 2) ProcessCommandString(pieces[0], {pieces.begin() + 2, pieces.end()});
  } else if (format == "json" && !payload["_cmd"].IsNone()) {
    const Value& deflated = payload["deflated"];
    bool isSmall = deflated.IsNone() || !deflated.AsBool();
    ProcessCommandJson(engine::TextForm(payload["_cmd"]), isSmall ? payload : Inflate(payload));
  }
}

void SmartfoxService::ProcessCommandString(Text command, const std::vector<std::string>& data) {
  OnCommandStringReceived(command, data);
}

static const Value& Required(const Value& data, const char* name) {
  const Value* member = data.AsTable().Find(name);
  if (!member) throw std::runtime_error("the reply has no " + std::string(name));
  return *member;
}

static int Number(const Value& value) {
  return value.IsText() ? engine::RequireInt(value.AsText()) : value.AsInt();
}

void SmartfoxService::ProcessCommandJson(Text command, const Value& data) {
  if (command == RP_VQ_SUCCESS_LOGIN) {
    _client.Me = {Number(Required(data, "id")), engine::TextForm(Required(data, "name")), {}};
    if (!data["zone"].IsNone()) _client.DefaultZone = engine::TextForm(data["zone"]);
    if (_isLogging) _client.AnswerCame();
    EndLogin(true, _client.Me.Name, "");
  } else if (command == RP_VQ_ERROR_LOGIN) {
    std::string error = engine::TextForm(Required(data, "err"));
    _client.AnswerCame();
    EndLogin(false, "", error);
  } else if (command == RP_VQ_USER_VARS) {
    Merge(_userVariables[Number(Required(data, "userId"))], Required(data, "vars"));
  } else {
    OnCommandJsonReceived(command, data);
  }
}

// ---- what is known of users

Value SmartfoxService::getUserVariableFromId(int id, Text varName, RoomChoice choice) const {
  auto room = Choose(choice);
  if (!room) return {};
  auto known = _userVariables.find(id);
  if (known != _userVariables.end() && known->second.Has(varName)) return known->second[varName];
  User* user = room->Find(id);
  return user ? user->Variables[varName] : Value();
}

Value SmartfoxService::getUserVariablesFromId(int userId, RoomChoice choice) const {
  auto room = Choose(choice);
  if (!room) return {};
  ValueTable variables;
  auto known = _userVariables.find(userId);
  if (known != _userVariables.end()) variables = known->second;
  if (User* user = room->Find(userId)) Merge(variables, user->Variables);
  return variables;
}

}  // namespace AshvarKradel::Networking::Smartfox
