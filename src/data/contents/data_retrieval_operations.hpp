#pragma once
#include "data/contents/data_service.hpp"
#include "data/contents/get_data_request.hpp"
#include "data/contents/retrieve_main_menu_player_data_request.hpp"
#include "networking/operation/waitable_operation.hpp"

namespace AshvarKradel::Data {

// Fetches the start-up data. It has reached everybody when the operation ends.
class DataService::DataRetrievalOperation
    : public operation::WaitableOperation<Contents::GetDataResponseData> {
 public:
  DataRetrievalOperation(DataService* dataService, operation::GatewayManager manager,
                         std::shared_ptr<Contents::GetDataRequest> request, operation::Retry retry = {});

 private:
  void OnResponse(const Response& response) override;
  engine::Ref<DataService> _dataService;
};

// Fetches what changes between two fights. A call that fails is sent again at once.
class DataService::MainMenuDataRetrievalOperation : public operation::Operation<> {
 public:
  static constexpr int MAX_RETRIES_COUNT = 5;
  MainMenuDataRetrievalOperation(DataService* dataService, operation::GatewayManager manager,
                                 std::string canal, int32_t cardsCount);
  bool Success() const override { return _request && _request->Response().Success; }
  const std::shared_ptr<RetrieveMainMenuPlayerDataRequest>& Request() const {
    return _request;
  }  // the latest

 private:
  engine::Routine Run() override;
  engine::Ref<DataService> _dataService;
  operation::GatewayManager _gatewayRequestManager;
  std::string _canal;
  int32_t _cardsCount;
  std::shared_ptr<RetrieveMainMenuPlayerDataRequest> _request;
};

}  // namespace AshvarKradel::Data
