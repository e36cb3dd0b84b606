/*
 * Takes the game server's address out of an XML page, and throws when the root has another name or
 * a field is missing.
 */
#include "networking/realtime/get_game_server_informations_request.hpp"

#include <stdexcept>

#include "engine/base/number_text.hpp"

namespace AshvarKradel::Networking {

static const std::string& TextOf(const engine::XmlElement& document, const std::string& name) {
  if (document.name != "SmartFoxClient") throw std::runtime_error("this page names no game server");
  // Looks at direct children only, and the first of a repeated name counts.
  for (const engine::XmlElement& child : document.children)
    if (child.name == name) return child.text;
  throw std::runtime_error("the game server's page has no " + name);
}

// Members are initialized in the order they are declared, so when several fields are missing the
// error names the first of SmartConnect, Host and Port.
GetGameServerInformationsResponseData::GetGameServerInformationsResponseData(
    const engine::XmlElement& document)
    : SmartConnect(engine::RequireBool(TextOf(document, "smartConnect"))),
      Host(TextOf(document, "ip")),
      Port(engine::RequireInt(TextOf(document, "port"))) {}

}  // namespace AshvarKradel::Networking
