#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/caught_exceptions.hpp"
#include "engine/routine/routine.hpp"
#include "networking/gateway/server_call.hpp"
#include "networking/vexl/gateway/serialized_gateway_message.hpp"

namespace VEXL {
struct IRemoteObject;
}

namespace AshvarKradel::Networking::gateway {

struct VEXLGatewayResponseBase {
  virtual ~VEXLGatewayResponseBase();
  bool Success = false;
  bool HasError = false;  // the server, or the way to it, failed
  std::vector<std::string> Errors;
  engine::Value RawData;  // the whole reply: a table, or none
};

template <class T>
struct VEXLGatewayResponse final : VEXLGatewayResponseBase {
  std::shared_ptr<T> Data;  // always there after a success
};

// What all calls of the server's objects share.
class VEXLGatewayRequestBase : public engine::Yieldable, public ServerCall {
 public:
  ~VEXLGatewayRequestBase() override;
  const engine::ValueTable& OnParameters() const { return _parameters; }
  void SendOnce() { _isSentOnce = true; }  // also when the answer is slow
  bool KeepWaiting() override { return !_isDone; }

  // For the request manager. A request that has ended can be sent again.
  void ProcessRequest(VEXL::IRemoteObject& gateway, const std::optional<std::string>& deviceId,
                      const std::string& version);
  const VEXLGatewayResponseBase* LastResponse() const {
    return _response.get();
  }  // null: none, or unreadable
  void ForgetResponse() override { _response = nullptr; }
  bool HasAnswer() const override { return _response && _response->RawData.IsTable(); }
  bool HasSucceeded() const override { return _response && _response->Success; }

 protected:
  VEXLGatewayRequestBase(CallKind kind, std::string handler, std::string command,
                         engine::ValueTable parameters);
  // Throws when the reply is unreadable.
  virtual std::shared_ptr<VEXLGatewayResponseBase> GenerateResponse(const engine::Value& data) const = 0;
  static engine::Value ReadPlain(const engine::Value& data, VEXLGatewayResponseBase& response);
  static SerializedGatewayMessage ReadMessage(const engine::Value& data, VEXLGatewayResponseBase& response);

  std::shared_ptr<VEXLGatewayResponseBase> _response;

 private:
  void OnGatewayReturn(const engine::Value& data);

  engine::ValueTable _parameters;
  bool _isDone = true, _isSentOnce = false;
};

// One call: a class of the server (its handler), a method of it (its command), and named parameters.
template <class T>
class VEXLGatewayRequest : public VEXLGatewayRequestBase {
 public:
  VEXLGatewayRequest(std::string handler, std::string command, engine::ValueTable parameters = {})
      : VEXLGatewayRequest(Deed, std::move(handler), std::move(command), std::move(parameters)) {}
  VEXLGatewayRequest(CallKind kind, std::string handler, std::string command,
                     engine::ValueTable parameters = {})
      : VEXLGatewayRequestBase(kind, std::move(handler), std::move(command), std::move(parameters)) {}

  const VEXLGatewayResponse<T>& Response() const {  // a failure as long as there is none
    static const VEXLGatewayResponse<T> none;
    return _response ? static_cast<const VEXLGatewayResponse<T>&>(*_response) : none;
  }
};

// For replies {"success": true, "data": table}. T is built from the data, an empty table when there is none;
// a refused call often lacks what T needs.
template <class T>
class HashtableVEXLGatewayRequest : public VEXLGatewayRequest<T> {
 public:
  using VEXLGatewayRequest<T>::VEXLGatewayRequest;

 private:
  std::shared_ptr<VEXLGatewayResponseBase> GenerateResponse(const engine::Value& data) const override {
    auto response = std::make_shared<VEXLGatewayResponse<T>>();
    engine::Value content = this->ReadPlain(data, *response);
    if (response->Success)
      response->Data = std::make_shared<T>(content.AsTable());
    else
      engine::TryToRead("refused reply", [&] { response->Data = std::make_shared<T>(content.AsTable()); });
    return response;
  }
};

// For replies that are a message. T is built from it when it tells of no errors.
template <class T>
class SerializedVEXLGatewayRequest : public VEXLGatewayRequest<T> {
 public:
  using VEXLGatewayRequest<T>::VEXLGatewayRequest;

 private:
  std::shared_ptr<VEXLGatewayResponseBase> GenerateResponse(const engine::Value& data) const override {
    auto response = std::make_shared<VEXLGatewayResponse<T>>();
    SerializedGatewayMessage message = this->ReadMessage(data, *response);
    if (response->Success) response->Data = std::make_shared<T>(message);
    return response;
  }
};

}  // namespace AshvarKradel::Networking::gateway
