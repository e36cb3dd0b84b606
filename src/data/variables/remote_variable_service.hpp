#pragma once
#include "data/service.hpp"
#include "data/variables/i_remote_variable_service.hpp"
#include "networking/operation/waitable_operation.hpp"

namespace AshvarKradel::Data {

// Its table comes with the start-up data and with each refresh, always as a whole.
class RemoteVariableService : public Service<RemoteVariableService, IRemoteVariableService> {
 public:
  using IRemoteVariableService::Get;  // of a variable, not of a component
  engine::Event<>& OnVariablesReloaded() override { return _onVariablesReloaded; }
  const engine::ValueTable& Variables() const override { return _variables; }
  void SetVariables(engine::ValueTable variables);
  std::shared_ptr<IRetrieveRemoteVariablesOperation> Refresh() override;

 private:
  void OnDataReceived(const Contents::GetDataResponseData& data) override;

  engine::Event<> _onVariablesReloaded;
  engine::ValueTable _variables;
  operation::OperationSlot _refreshOperation;
};

struct GetRemoteVariablesResponseData {
  engine::ValueTable RemoteVariables;
  explicit GetRemoteVariablesResponseData(const engine::ValueTable& reply);
};

struct GetRemoteVariablesRequest : Networking::gateway::GatewayRequest<GetRemoteVariablesResponseData> {
  GetRemoteVariablesRequest() : GatewayRequest(Unrelated, "Load", "get_defines") {}
};

class RetrieveRemoteVariablesOperation
    : public operation::WaitableOperation<GetRemoteVariablesResponseData, IRetrieveRemoteVariablesOperation> {
 public:
  RetrieveRemoteVariablesOperation(RemoteVariableService* service, operation::GatewayManager manager);
  const engine::ValueTable& RemoteVariables() const override;

 private:
  void Apply(GetRemoteVariablesResponseData& data) override;
  engine::Ref<RemoteVariableService> _service;
};

}  // namespace AshvarKradel::Data
