#include "engine/base/log.hpp"
#include "engine/base/xml.hpp"
#include "networking/auth/login_requests.hpp"
#include "networking/auth/shared_object.hpp"
#include "seeds.hpp"

using namespace AshvarKradel::Networking;
using namespace std::string_literals;

static const std::string kSavedLogin =
    "\0\xbf\0\0\0\x34TCSO\x04\0\0\0\0\0\0\x05"s
    "cache\0\0\0\x03"s
    "\x0buuid2\x06\x0bguest\0\x0f"s
    "autoLog\x06\x0dmobile\0"s;

extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  PlantSeeds(*count, *arguments,
             {kSavedLogin, "<?xml version='1.0'?><a><strings><t key='k'>x &amp; y</t></strings></a>",
              R"({"success":true,"uuid":7,"login_pass":null,"analytics":{},"mobile_min_version":"1"})",
              R"({"fatal":1,"session_lost":1})", R"({"error":{"type":"message","text":"no"}})"});
  engine::PrintLog(false);
  return 0;
}

// A reply may be refused as unreadable, and nothing else may come of it.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  SharedObjectParser::Parse({data, size});
  engine::ParseXml({data, size});
  gateway::GatewayResponse<Authentication::AuthenticationResponseData> response;
  bool readable = engine::Guard("reply", [&] { response.Read({data, size}); });
  if (readable && response.Success && !response.Data) __builtin_trap();
  return 0;
}
