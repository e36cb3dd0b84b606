#pragma once
#include "engine/base/ordered_map.hpp"
#include "networking/http/fields.hpp"
#include "networking/vexl/gateway/vexl_waitable_operation.hpp"

namespace AshvarKradel::clan {

// What a member may do in their clan. The higher its power, the more.
struct Role {
  int32_t Id = -1;
  std::string Slug;
  int32_t Power = -1;

  bool operator==(const Role&) const = default;
  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"id", Id}, {"slug", Slug}, {"power", Power}});
  }
};

}  // namespace AshvarKradel::clan

namespace AshvarKradel::Data {

class DataService;

// What is the same for all clans.
struct ResponseClanData {
  engine::OrderedMap<int32_t, clan::Role> Roles;  // by their ids

  ResponseClanData() = default;
  explicit ResponseClanData(const engine::ValueTable& data);
};

struct RequestClanData : Networking::gateway::HashtableVEXLGatewayRequest<ResponseClanData> {
  RequestClanData() : HashtableVEXLGatewayRequest(Unrelated, "DataLoader", "getAllData") {}
};

class ClanDataRetrievalOperation : public operation::RetryableVEXLWaitableOperation<ResponseClanData> {
 public:
  ClanDataRetrievalOperation(DataService* dataService, operation::VEXLGatewayManager manager);

 private:
  void OnRequestSucceed() override;
  void OnRequestFailed() override;
  void OnOperationFailed() override;
  engine::Ref<DataService> _dataService;
};

}  // namespace AshvarKradel::Data
