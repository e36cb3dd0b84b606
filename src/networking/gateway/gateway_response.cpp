#include "networking/gateway/gateway_response.hpp"

#include <stdexcept>

#include "engine/base/caught_exceptions.hpp"
#include "engine/format/json.hpp"

namespace AshvarKradel::Networking::gateway {

using engine::Value;

void GatewayResponseBase::Read(const std::string& body) {
  if (body.empty() || body[0] == '<') return;
  auto json = engine::ParseJson(body);
  if (!json || !json->IsTable()) return;
  const engine::ValueTable& root = json->AsTable();
  Interpret(root);
  RawData = *json;
  if (Success)
    ReadData(root);
  else
    engine::TryToRead("refused reply", [&] { ReadData(root); });
}

static std::optional<std::string> TextOrNone(const Value& value) {
  return value.IsNone() ? std::nullopt : std::optional(value.AsText());
}

void GatewayResponseBase::Interpret(const engine::ValueTable& root) {
  if (root["analytics"].IsTable()) Analytics = root["analytics"];
  MinimumMobileVersion = TextOrNone(root["mobile_min_version"]);

  auto* success = root.Find("success");
  HasError = success ? !success->AsBool() : root.Has("error");
  Success = !HasError && (success || !root.Has("fatal"));
  if (!success && !HasError && !Success)
    if (auto* lost = root.Find("session_lost")) IsSessionLost = lost->AsDouble() > 0;

  const Value& error = root["error"];
  if (error["type"] == Value("message")) Error = TextOrNone(error["text"]);
}

}  // namespace AshvarKradel::Networking::gateway
