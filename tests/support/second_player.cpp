/*
 * Plays somebody else against the server over real sockets and HTTP, so that a test can script him
 * beside the client it runs. A ScriptedLink writes JSON frames to a local port and reads the
 * replies on the caller's own thread; the commands among them pile up in a queue that Heard and
 * Next empty. SecondPlayer posts forms through one curl handle and logs in while he is
 * constructed, then reads his id and token out of the server's world. His two links open when
 * first asked for.
 */
#include "support/second_player.hpp"

#include <curl/curl.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <stdexcept>

#include "engine/base/secure_random.hpp"
#include "engine/format/json.hpp"
#include "networking/realtime/rq_rp.hpp"
#include "networking/vexl/format/serializer.hpp"
#include "server/game_server.hpp"
#include "system/config/config_site.hpp"

using engine::Value;
using engine::ValueList;
using engine::ValueTable;

// On a link this limits each single recv, in a post the whole transfer. It is a long because
// curl_easy_setopt is variadic and reads its timeout as one.
static constexpr long kLongestAnswer = 20;  // real seconds

static Value FromJson(const std::string& text) {
  return engine::ParseJson(text, engine::JsonNumbers::Exact).value_or(Value());
}

// ---- a link

ScriptedLink::ScriptedLink(int port) : _socket(socket(AF_INET, SOCK_STREAM, 0)) {
  sockaddr_in address{AF_INET, htons(uint16_t(port)), {htonl(INADDR_LOOPBACK)}};
  timeval longest{kLongestAnswer, 0};
  int on = 1;
  // A waiting recv gives up after this time, so neither Send nor the destructor waits forever for
  // a server that says nothing.
  setsockopt(_socket, SOL_SOCKET, SO_RCVTIMEO, &longest, sizeof longest);
  setsockopt(_socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
  if (connect(_socket, reinterpret_cast<sockaddr*>(&address), sizeof address) != 0)
    throw std::runtime_error("the second player can't connect");
}

// The server closes its end when it has missed the player.
ScriptedLink::~ScriptedLink() {
  // Ends only the sending half: the server sees the end of the stream, while the loop goes on
  // reading until it closes too or the time runs out.
  shutdown(_socket, SHUT_WR);
  while (Receive(true)) {
  }
  close(_socket);
}

void ScriptedLink::Send(const Value& message) {
  std::string frame = engine::WriteFrame(engine::WriteJson(message));
  // Without MSG_NOSIGNAL, writing to a link that the server has closed would raise SIGPIPE and end
  // the whole test program.
  send(_socket, frame.data(), frame.size(), MSG_NOSIGNAL);
  // An empty frame from the server marks one message as handled, and Receive counts it down. The
  // loop ends at 0, or when the link has closed or stays silent too long; commands that come
  // meanwhile are queued.
  for (++_unhandled; _unhandled > 0 && Receive(true);) {
  }
}

void ScriptedLink::Command(const std::string& command, ValueList arguments) {
  Send(ValueTable{{"do", "command"}, {"command", command}, {"parameters", std::move(arguments)}});
}

void ScriptedLink::Request(const std::string& command, ValueTable parameters) {
  Send(ValueTable{{"do", "command"}, {"command", command}, {"parameters", std::move(parameters)}});
}

// Each server has forms of its own.
static Value CommandIn(const Value& notice) {
  // The text "defi%12%0" gets the name "defi" and is kept whole beside it. Without a % the whole
  // text is the name, since find then gives npos.
  if (auto* text = notice["payload"].Text())
    return ValueTable{{"_cmd", text->substr(0, text->find('%'))}, {"text", *text}};
  if (!notice["params"].IsTable()) return notice["payload"];
  notice["params"].AsTable().Set("_cmd", notice["cmd"]);
  return notice["params"];
}

bool ScriptedLink::Receive(bool waits) {
  char bytes[1 << 16];
  ssize_t count = recv(_socket, bytes, sizeof bytes, waits ? 0 : MSG_DONTWAIT);
  if (count <= 0) return false;
  _received.Add({bytes, size_t(count)});
  // One read may bring several frames or only a part of one, so this takes out whatever is
  // complete and leaves the rest to a later read.
  while (auto text = _received.Next()) {
    if (text->empty()) --_unhandled;
    if (Value command = CommandIn(FromJson(*text)); command.IsTable()) _commands.push_back(command);
  }
  return true;
}

Value ScriptedLink::Heard(const std::string& command) {
  while (Receive(false)) {
  }
  for (auto one = _commands.begin(); one != _commands.end(); ++one) {
    // An empty name matches whatever is oldest. Commands passed over stay queued in their order.
    if (!command.empty() && (*one)["_cmd"] != Value(command)) continue;
    Value heard = *one;
    _commands.erase(one);
    return heard;
  }
  return {};
}

Value ScriptedLink::Next() {
  return Heard("");
}

// ---- the gateways

SecondPlayer::SecondPlayer(server::GameServer& server, std::string_view state)
    : _server(server), _browser(curl_easy_init(), curl_easy_cleanup) {
  curl_easy_setopt(_browser.get(), CURLOPT_COOKIEFILE, "");
  std::string device = engine::NewGuid();
  // Must come before the lookup below, which dereferences what it finds under the new device id:
  // the account has to exist by then.
  if (!Succeeds("LoginGateway_autologin", {device}))
    throw std::runtime_error("the second player can't log in");
  server.Do([&](server::World& world) {
    const ValueTable& player = *world.players.Find("uuid", device);
    id = server::IdOf(player);
    token = player["token"].AsText();
  });
  server.PutInState(id, state);
}

SecondPlayer::~SecondPlayer() = default;

// The write callback for curl, which passes 1 as the unnamed size. Returning anything but the
// count would abort the transfer.
static size_t Append(char* bytes, size_t, size_t count, void* body) {
  static_cast<std::string*>(body)->append(bytes, count);
  return count;
}

std::string SecondPlayer::Post(const std::string& path, Form form) {
  CURL* browser = _browser.get();
  std::unique_ptr<curl_mime, void (*)(curl_mime*)> fields(curl_mime_init(browser), curl_mime_free);
  auto add = [&](const char* name, const std::string& value) {
    curl_mimepart* field = curl_mime_addpart(fields.get());
    curl_mime_name(field, name);
    curl_mime_data(field, value.data(), value.size());
  };
  add("lang", language);
  for (auto& [name, value] : form) add(name, value);

  std::string body;
  curl_easy_setopt(browser, CURLOPT_URL, (_server.Url() + path).c_str());
  curl_easy_setopt(browser, CURLOPT_MIMEPOST, fields.get());
  curl_easy_setopt(browser, CURLOPT_PROXY, "");
  curl_easy_setopt(browser, CURLOPT_FORBID_REUSE, 1L);  // a server that ends waits for idle connections
  curl_easy_setopt(browser, CURLOPT_TIMEOUT, kLongestAnswer);
  curl_easy_setopt(browser, CURLOPT_WRITEFUNCTION, Append);
  curl_easy_setopt(browser, CURLOPT_WRITEDATA, &body);
  curl_easy_perform(browser);
  // The handle outlives the form, which is freed on return, so it must not go on pointing to it.
  curl_easy_setopt(browser, CURLOPT_MIMEPOST, nullptr);
  return body;
}

Value SecondPlayer::Call(const std::string& action, const ValueList& parameters) {
  ConfigSite site;
  return FromJson(Post(site.GatewayUrl(), {{"action", action}, {"params", engine::WriteJson(parameters)}}));
}

bool SecondPlayer::Succeeds(const std::string& action, const ValueList& parameters) {
  return Call(action, parameters)["success"] == Value(true);
}

Value SecondPlayer::InHouse(const std::string& object, const std::string& method, ValueTable parameters) {
  ConfigSite site;
  std::string data = VEXL::Serializer().Encode(std::move(parameters));
  return VEXL::Serializer().Decode(
      Post(site.gateway_folder + site.vexl_gateway_file, {{"t", object}, {"m", method}, {"data", data}}));
}

Value SecondPlayer::Page(const std::string& path) {
  return FromJson(Post(path));
}

// ---- the real-time servers

ScriptedLink& SecondPlayer::Fight() {
  if (_fight) return *_fight;
  int port = 0;
  _server.Do([&](server::World& world) { port = world.fight->Port(); });
  _fight = std::make_unique<ScriptedLink>(port);
  // Send returns once the login has been handled, so the room is joined by a player whom the
  // server already knows.
  _fight->Send(ValueTable{{"do", "login"}, {"zone", RQ_RP::ZONE_LOBBY}});
  _fight->Send(ValueTable{{"do", "join"}, {"room", "default"}});
  return *_fight;
}

ScriptedLink& SecondPlayer::Social() {
  if (_social) return *_social;
  int port = 0;
  _server.Do([&](server::World& world) { port = world.social->Port(); });
  _social = std::make_unique<ScriptedLink>(port);
  _social->Send(ValueTable{
      {"do", "login"}, {"parameters", ValueTable{{"token", token}, {"target_zone", "AshvarKradel_Social"}}}});
  return *_social;
}

void SecondPlayer::CloseLinks() {
  _fight = nullptr;
  _social = nullptr;
}

void SecondPlayer::Challenge(int32_t friendId) {
  WaitForChallenge(Call("Player_lancerDefi", {friendId}));
}

// Takes idDefi from the gateway's reply and passes it on over the fight link, together with the
// token. Fight opens that link if need be.
void SecondPlayer::WaitForChallenge(const Value& reply) {
  Fight().Command("lobby", {token, "defi", 0, reply["idDefi"], 0});
}
