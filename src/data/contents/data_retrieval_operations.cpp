#include "data/contents/data_retrieval_operations.hpp"

#include "networking/gateway/gateway_request_manager.hpp"

namespace AshvarKradel::Data {

DataService::DataRetrievalOperation::DataRetrievalOperation(DataService* dataService,
                                                            operation::GatewayManager manager,
                                                            std::shared_ptr<Contents::GetDataRequest> request,
                                                            operation::Retry retry)
    : WaitableOperation(std::move(manager), std::move(request), retry), _dataService(dataService) {}

void DataService::DataRetrievalOperation::OnResponse(const Response& response) {
  _dataService->ClearCurrentOperation();
  if (response.Success) _dataService->InvokeDataReceived(*response.Data);
}

DataService::MainMenuDataRetrievalOperation::MainMenuDataRetrievalOperation(DataService* dataService,
                                                                            operation::GatewayManager manager,
                                                                            std::string canal,
                                                                            int32_t cardsCount)
    : _dataService(dataService),
      _gatewayRequestManager(std::move(manager)),
      _canal(std::move(canal)),
      _cardsCount(cardsCount) {}

engine::Routine DataService::MainMenuDataRetrievalOperation::Run() {
  for (int tries = 0; tries <= MAX_RETRIES_COUNT && !Success(); ++tries) {
    _request = std::make_shared<RetrieveMainMenuPlayerDataRequest>(_cardsCount, _canal, GetClientType());
    engine::RoutineHandle sent = _gatewayRequestManager->Process(_request);
    co_await sent;
    _dataService->ClearCurrentOperation();
    if (Success())
      _dataService->InvokeMainMenuDataReceived(_request->Response().Data);
    else
      engine::LogError("Failed RetrieveMainMenuDataOperation. Tries : " + std::to_string(tries) + "/" +
                       std::to_string(MAX_RETRIES_COUNT));
  }
}

}  // namespace AshvarKradel::Data
