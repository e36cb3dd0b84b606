#include "data/variables/remote_variable_service.hpp"

#include "data/contents/get_data_response_data.hpp"
#include "networking/gateway/gateway_request_manager.hpp"

namespace AshvarKradel::Data {

void RemoteVariableService::OnDataReceived(const Contents::GetDataResponseData& data) {
  SetVariables(data.RemoteVariables);
}

void RemoteVariableService::SetVariables(engine::ValueTable variables) {
  _variables = std::move(variables);
  _onVariablesReloaded();
}

std::shared_ptr<IRetrieveRemoteVariablesOperation> RemoteVariableService::Refresh() {
  return _refreshOperation.Launch<RetrieveRemoteVariablesOperation>(this, this, Gateway());
}

GetRemoteVariablesResponseData::GetRemoteVariablesResponseData(const engine::ValueTable& reply) {
  ReadFields(reply, {{"defines", RemoteVariables}});
}

RetrieveRemoteVariablesOperation::RetrieveRemoteVariablesOperation(RemoteVariableService* service,
                                                                   operation::GatewayManager manager)
    : WaitableOperation(std::move(manager), std::make_shared<GetRemoteVariablesRequest>()),
      _service(service) {}

const engine::ValueTable& RetrieveRemoteVariablesOperation::RemoteVariables() const {
  static const engine::ValueTable none;
  return Success() ? Request().Response().Data->RemoteVariables : none;
}

void RetrieveRemoteVariablesOperation::Apply(GetRemoteVariablesResponseData& data) {
  _service->SetVariables(data.RemoteVariables);
}

}  // namespace AshvarKradel::Data
