#include "networking/vexl/serialized_gateway_message.hpp"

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
  if (const Value* error = messageRaw.Find("error")) {
    message._errors = {engine::TextForm(*error)};
    return message;
  }
  if (!messageRaw.Has("className")) throw std::invalid_argument("parameter is not a serialized object");
  if (!messageRaw.Has("GatewayMessage"))
    throw std::invalid_argument("given serialized object is not a GatewayMessage");
  const engine::ValueTable& content = messageRaw["GatewayMessage"].AsTable();
  if (content["data"].IsTable()) message._data = content["data"];
  if (const Value* errors = content.Find("errors"))
    for (const Value& error : errors->AsList()) message._errors.push_back(engine::TextForm(error));
  return message;
}

std::string SerializedGatewayMessage::GetErrorsInString() const {
  std::string lines;
  for (const std::string& error : _errors) lines += error + "\n";
  return lines;
}
