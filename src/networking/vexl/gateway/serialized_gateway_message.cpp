#include "networking/vexl/gateway/serialized_gateway_message.hpp"

#include <stdexcept>

#include "engine/base/number_text.hpp"

using engine::Value;

SerializedGatewayMessage SerializedGatewayMessage::GenerateNoServerResponse() {
  SerializedGatewayMessage message;
  message._errors = {"Bad server response"};
  return message;
}

SerializedGatewayMessage SerializedGatewayMessage::UnserializeNewInstance(
    const engine::ValueTable& messageRaw) {
  SerializedGatewayMessage message;
  message.Unserialize(messageRaw);
  return message;
}

void SerializedGatewayMessage::Unserialize(const engine::ValueTable& messageRaw) {
  *this = {};
  if (const Value* error = messageRaw.Find("error")) {
    _errors = {engine::TextForm(*error)};
    return;
  }
  if (!messageRaw.Has("className")) throw std::invalid_argument("parameter is not a serialized object");
  if (!messageRaw.Has("GatewayMessage"))
    throw std::invalid_argument("given serialized object is not a GatewayMessage");
  const engine::ValueTable& content = messageRaw["GatewayMessage"].AsTable();
  if (content["data"].IsTable()) _data = content["data"];
  if (const Value* errors = content.Find("errors"))
    for (const Value& error : errors->AsList()) _errors.push_back(engine::TextForm(error));
}

engine::ValueTable SerializedGatewayMessage::Serialize() const {
  throw std::logic_error("writing gateway messages is not implemented");
}

std::string SerializedGatewayMessage::GetErrorsInString() const {
  std::string lines;
  for (const std::string& error : _errors) lines += error + "\n";
  return lines;
}
