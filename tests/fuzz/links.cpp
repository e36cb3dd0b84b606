/*
 * Fuzzes what a game server can send, by three ways. A JSON list is handed to the clients as
 * notices, without sockets; a JSON table is served as the body of an HTTP reply to the tunnel; an
 * input that starts with a zero byte is sent as raw frames over local sockets. The two services
 * share one setup, which connects them to servers played by the test itself. There is nothing to
 * compare: the run must neither crash nor hang.
 */
#include <unistd.h>

#include "../support/peers/speaker.hpp"
#include "engine/format/base64.hpp"
#include "engine/net/link_frames.hpp"
#include "engine/net/link_tunnel.hpp"
#include "engine/object/engine.hpp"
#include "mangle.hpp"
#include "networking/realtime/compression.hpp"
#include "networking/realtime/sfs2x_service.hpp"
#include "networking/realtime/smartfox_service.hpp"
#include "seeds.hpp"
#include "system/registry/registry.hpp"

using namespace AshvarKradel::Networking;
using engine::Value;

// Each notice gets the fields of all the kinds, so one template serves them all and a mutation can
// change the kind and still find the fields it needs.
static std::string Notices(std::initializer_list<const char*> kinds) {
  std::string list;
  for (const char* kind : kinds)
    list +=
        std::string(list.empty() ? "" : ",") + R"({"notice":")" + kind + R"(","zone":"z","errorMessage":"e",
      "user":{"id":1,"name":"a"},"room":{"id":1,"name":"default","users":[{"id":2,"name":"b"}]},
      "rooms":[{"id":1,"name":"default"}],"changed":{"a":1},"sender":{"id":1,"name":"a"},"message":"m"})";
  return "[" + list + "]";
}

// An input is a list of notices, a reply of the tunnel, or the frames on the socket.
extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  // A packed command, put into an extension notice below so that unpacking is reached from the
  // start.
  const std::string zipped = engine::ToBase64(*Compression::ZipJSON(Value::Table({{"_cmd", "x"}})));
  PlantSeeds(
      *count, *arguments,
      {Notices({"login", "roomList", "joinRoom", "userVariables", "roomAdded", "roomDeleted", "logout"}),
       Notices({"publicMessage", "buddyList", "roomVariables", "connectionRetry", "loginError"}),
       R"([{"notice":"joinRoom","room":{"id":1,"name":"r","users":[]}},
                  {"notice":"userEnterRoom","room":1,"user":{"id":3,"name":"c","variables":{}}},
                  {"notice":"userLeaveRoom","room":1,"user":{"id":3,"name":"c"}},{"notice":"roomLeft","room":1}])",
       R"([{"notice":"extension","format":"str","payload":"a%1%b","cmd":"CHALLENGE_READY","params":{}},
                  {"notice":"extension","format":"json","cmd":"no-team","payload":{"_cmd":"logOK","id":1,"name":"a"}}])",
       R"([{"notice":"extension","format":"json","payload":{"_cmd":"x","deflated":true,"compressed_data":")" +
           zipped + "\"}}]",
       R"({"messages":[{"notice":"login"},1],"closed":false})",
       engine::WriteFrame("") + engine::WriteFrame("{}")});
  engine::PrintLog(false);
  return 0;
}

template <class Service>
static Service* AddLink() {
  auto* link = engine::NewSceneObject("link")->Add<Service>();
  link->OnInitialize();
  return link;
}

struct BothLinks {
  // The members are ready before this body runs: the engine, which the scene objects need, and
  // then the servers, whose ports are needed to connect. The injector is added before the services
  // are initialised.
  BothLinks() {
    engine::NewSceneObject("services")->Add<zolvek::system::DependencyInjectorSingleton>();
    fight = AddLink<Smartfox::SmartfoxService>();
    social = AddLink<sfs2x::Sfs2XService>();
    fight->Host = "127.0.0.1";
    fight->Port = fightServer.port;
    fight->Connect();
    social->Connect("127.0.0.1", socialServer.port, 0);
  }
  engine::Engine engine;
  Speaker fightServer, socialServer;
  Smartfox::SmartfoxService* fight;
  sfs2x::Sfs2XService* social;
};

// Past the sockets, which take most of the time.
static void Hear(const engine::ValueList& notices) {
  using engine::LinkNews;
  BothLinks links;
  // Holding the client here keeps it alive through the loop, even if a notice makes the service
  // let go of it.
  auto social = links.social->GetSmartfox();
  for (Smartfox::ZoneClient* client : {&links.fight->Client(), social.get()}) {
    // The link is reported as open before the first message, as it would be on a socket.
    client->Hear({LinkNews::Kind::Opened});
    for (const Value& notice : notices)
      if (notice.IsTable()) client->Hear({LinkNews::Kind::Message, notice});
  }
  links.engine.Step(0.02f);
}

// Whatever a server has said, its link ends when it hangs up.
static void HearOnSockets(const std::string& bytes) {
  BothLinks links;
  for (Speaker* server : {&links.fightServer, &links.socialServer}) {
    // An empty frame goes first, then the input just as it is, so its own frame lengths may be
    // wrong or cut short.
    server->Say(engine::WriteFrame("") + bytes);
    server->HangUp();
  }
  // There is no limit on the rounds: a link that does not end shows up as a timeout of the fuzzer.
  // The short sleep gives the sockets real time, while the step moves the engine's time.
  while (links.fight->IsConnecting() || links.fight->IsConnected() || links.social->GetSmartfox()) {
    usleep(100);
    links.engine.Step(0.02f);
  }
}

static void HearThroughTunnel(const std::string& body) {
  engine::Engine engine;
  Speaker server;
  engine::LinkTunnel tunnel("http://127.0.0.1:" + std::to_string(server.port), 60);
  tunnel.TakeNews();
  // The header gives the true length of the body, so the mutations reach the reader of the body
  // and not the HTTP part.
  server.Say("HTTP/1.1 200 -\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body);
  server.HangUp();
  while (engine.WaitsForOutside()) {
    usleep(100);
    engine.Step(0.001f);
  }
  tunnel.TakeNews();
}

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  const std::string input(data, size);
  // Parsing comes first because its result chooses the way. An input that begins with a zero byte
  // is not JSON and falls through to the last case; a single number or text is ignored.
  const Value sent = engine::ParseJson(input, engine::JsonNumbers::Exact).value_or(Value());
  if (sent.IsList())
    Hear(sent.AsList());
  else if (sent.IsTable())
    HearThroughTunnel(input);
  else if (input.starts_with('\0'))
    HearOnSockets(input);
  return 0;
}
