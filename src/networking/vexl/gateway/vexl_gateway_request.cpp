#include "networking/vexl/gateway/vexl_gateway_request.hpp"

#include "engine/platform/platform.hpp"
#include "networking/vexl/managers/i_remote_object.hpp"

namespace AshvarKradel::Networking::gateway {

using engine::Value;
using engine::ValueTable;

VEXLGatewayResponseBase::~VEXLGatewayResponseBase() = default;

VEXLGatewayRequestBase::VEXLGatewayRequestBase(CallKind kind, std::string handler, std::string command,
                                               ValueTable parameters)
    : ServerCall(kind, std::move(handler), std::move(command)), _parameters(std::move(parameters)) {}

VEXLGatewayRequestBase::~VEXLGatewayRequestBase() = default;

void VEXLGatewayRequestBase::ProcessRequest(VEXL::IRemoteObject& gateway,
                                            const std::optional<std::string>& deviceId,
                                            const std::string& version) {
  if (!_isDone) return;
  _isDone = false;
  _response = nullptr;
  ValueTable parameters = _parameters;
  if (deviceId) {
    parameters.Set("device", engine::Platform::Current().PlatformName());
    parameters.Set("device_id", *deviceId);
  }
  if (!parameters.Has("version")) parameters.Set("version", version);
  VEXL::RemoteCallback onReturn(this, &VEXLGatewayRequestBase::OnGatewayReturn);
  if (_isSentOnce)
    gateway.CallOnce(Handler(), Command(), parameters, onReturn);
  else
    gateway.Call(Handler(), Command(), parameters, onReturn);
}

void VEXLGatewayRequestBase::OnGatewayReturn(const Value& data) {
  _isDone = true;
  _response = GenerateResponse(data);
}

Value VEXLGatewayRequestBase::ReadPlain(const Value& data, VEXLGatewayResponseBase& response) {
  response.HasError = !data.IsTable();
  if (response.HasError) return Value::Table();
  response.RawData = data;
  response.Success = data["success"] == Value(true);
  return data["data"].IsTable() ? data["data"] : Value::Table();
}

SerializedGatewayMessage VEXLGatewayRequestBase::ReadMessage(const Value& data,
                                                             VEXLGatewayResponseBase& response) {
  auto message = data.IsTable() ? SerializedGatewayMessage::UnserializeNewInstance(data.AsTable())
                                : SerializedGatewayMessage::GenerateNoServerResponse();
  if (data.IsTable()) response.RawData = data;
  response.Errors = message.GetErrors();
  response.HasError = message.HasErrors();
  response.Success = !response.HasError;
  return message;
}

}  // namespace AshvarKradel::Networking::gateway
