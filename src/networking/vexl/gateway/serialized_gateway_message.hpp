#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/value.hpp"

// What the server's objects answer to a call: data, or the errors that kept them from it.
class SerializedGatewayMessage {
 public:
  static SerializedGatewayMessage GenerateNoServerResponse();
  static SerializedGatewayMessage UnserializeNewInstance(const engine::ValueTable& messageRaw);
  // {"error": text}, or {"className": ..., "GatewayMessage": {"data": table, "errors": list}}. Throws on
  // others.
  void Unserialize(const engine::ValueTable& messageRaw);
  engine::ValueTable Serialize() const;  // not implemented: throws

  bool HasErrors() const { return !_errors.empty(); }
  bool HasData() const { return _data.Size() > 0; }
  const engine::Value& GetAllData() const { return _data; }                        // a table, or none
  const engine::Value& GetData(std::string_view key) const { return _data[key]; }  // none when absent
  const std::vector<std::string>& GetErrors() const { return _errors; }
  std::string GetErrorsInString() const;  // one on each line

 private:
  engine::Value _data;
  std::vector<std::string> _errors;
};

struct GatewayHelper {
  static SerializedGatewayMessage UnserializeMessage(const engine::ValueTable& messageObject) {
    return SerializedGatewayMessage::UnserializeNewInstance(messageObject);
  }
};
