#include "data/contents/records/clan_data.hpp"

#include "data/contents/data_service.hpp"

namespace AshvarKradel::Data {

ResponseClanData::ResponseClanData(const engine::ValueTable& data) {
  const engine::Value& roles = data["team_system_data"]["roles"];
  for (size_t i = 0; i < roles.Size(); ++i) {
    clan::Role role;
    role.Read(roles[i]["properties"].AsTable());
    Roles[role.Id] = role;
  }
}

ClanDataRetrievalOperation::ClanDataRetrievalOperation(DataService* dataService,
                                                       operation::VEXLGatewayManager manager)
    : RetryableVEXLWaitableOperation(std::move(manager), std::make_shared<RequestClanData>()),
      _dataService(dataService) {}

void ClanDataRetrievalOperation::OnRequestSucceed() {
  _dataService->PropagateClanDataReceived(*Request().Response().Data);
}

void ClanDataRetrievalOperation::OnRequestFailed() {
  engine::LogWarning("[CLAN] Failed ClanDataRetrieval request");
}

void ClanDataRetrievalOperation::OnOperationFailed() {
  engine::LogError("[CLAN] Failed Clan data retrieval operation");
}

}  // namespace AshvarKradel::Data
