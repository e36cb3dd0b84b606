#pragma once
#include <optional>
#include <string>

#include "engine/base/value.hpp"
#include "networking/http/posted_request.hpp"

namespace AshvarKradel::Networking::gateway {

// What the gateway answered. As it is made it is a failure, and stays one when the body is no JSON object.
struct GatewayResponseBase : Http::Reply {
  bool Success = false;
  bool HasError = false;
  std::optional<std::string> Error;  // to show to the player
  bool IsSessionLost = false;
  std::optional<std::string> MinimumMobileVersion;
  engine::Value Analytics;  // a table, or none
  engine::Value RawData;    // the whole reply: a table, or none

  void Read(const std::string& body) override;

 protected:
  virtual void ReadData(const engine::ValueTable& table) = 0;

 private:
  void Interpret(const engine::ValueTable& root);
};

template <class T>
struct GatewayResponse final : GatewayResponseBase {
  std::shared_ptr<T> Data;  // always there after a success; a refusal often lacks what it needs

 private:
  void ReadData(const engine::ValueTable& table) override { Data = std::make_shared<T>(table); }
};

}  // namespace AshvarKradel::Networking::gateway
